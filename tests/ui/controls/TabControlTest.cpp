/*
 * Plays taps, drags and throws on tab bars and checks which tab is chosen, when that is told and
 * how the bar scrolls. The Tabs fixture shows a bar and strings its change, scroll-start and
 * scroll-end events into one text, so that a test compares their order too. PageTabs joins a bar
 * to a navigator and checks which page a tap or a swipe brings up. Much depends on whether the
 * tabs fit: a press chooses at once where nothing scrolls, and after a delay where they do.
 */
#include <gtest/gtest.h>

#include <set>

#include "base/Record.h"
#include "stage/TestStage.h"
#include "stage/navigation/View.h"
#include "stage/navigation/ViewNavigator.h"
#include "ui/controls/BadgeControl.h"
#include "ui/controls/tabs/NavigationTabControl.h"
#include "ui/controls/tabs/TabControlItemRenderer.h"
#include "ui/controls/tabs/TabPage.h"
#include "ui/skins/UiStyles.h"

namespace ui {
namespace {

using stage::make;

base::ItemRef tabItem(std::string label, bool enabled = true) {
    return std::make_shared<base::Record>(base::Record{{"label", label}, {"enabled", enabled}});
}

// Writes down the calls of itemSelected as a sign and an index: "-1+1" says that tab 1 was
// deselected and then selected, not that an index was -1.
class LoggingTabs : public TabControl {
public:
    std::string log;

protected:
    void itemSelected(int index, bool selected) override {
        TabControl::itemSelected(index, selected);
        log += (selected ? "+" : "-") + std::to_string(index);
    }
};

class Tabs : public testing::Test {
protected:
    Tabs() { addUiStyles(stage.styles); }

    // At density 160 a tab is 90 wide at least.
    template <class Bar = LoggingTabs>
    std::shared_ptr<Bar> show(const std::vector<base::ItemRef>& items, double width = 320) {
        auto bar = make<Bar>();
        bar->setDataProvider(std::make_shared<base::ObservableList>(items));
        bar->setWidth(width);
        bar->setHeight(48);
        stage.show(bar);
        // Comes after the bar was set up and shown, so that events from that time are not in the
        // text.
        listen(*bar);
        return bar;
    }
    void listen(TabControl& bar) {
        kept.push_back(bar.subscribe(stage::change, [this](base::Event&) { events += "change "; }));
        kept.push_back(
            bar.subscribe(TabControlEvent::SCROLL_START, [this](TabControlEvent&) { events += "start "; }));
        kept.push_back(bar.subscribe(TabControlEvent::SCROLL_END, [this](TabControlEvent&) { events += "end "; }));
    }
    static base::Point middleOf(const TabControl& bar, int index) {
        // Asks the tab for its place on the stage as it is now, so a point taken before a scroll
        // is out of date after it. The tab must have a renderer, as the pointer is used unchecked.
        const auto* tab = bar.rendererAt(index);
        return tab->localToGlobal({tab->width() / 2, tab->height() / 2});
    }
    // Empties the text while returning it, so that a check sees just the events since the one
    // before.
    std::string taken() { return std::exchange(events, {}); }

    stage::TestStage stage;
    std::string events;
    std::vector<base::Subscription> kept;
};

std::vector<base::ItemRef> fiveTabs() {
    return {tabItem("Rates"), tabItem("Positions"), tabItem("Summary"), tabItem("Closed"), tabItem("Orders")};
}

TEST_F(Tabs, ShareABarThatIsWideEnough) {
    struct Case {
        double width;
        std::vector<double> tabs;
    };
    // 277 is shared out whole, with the odd unit going to the last tab: 92 + 92 + 93. Of 272, 2 go
    // to no tab. In 200 the tabs keep their 90 and need 270, so they reach beyond the bar instead
    // of shrinking.
    for (const Case& each : {Case{272, {90, 90, 90}}, Case{277, {92, 92, 93}}, Case{200, {90, 90, 90}}}) {
        auto bar = show({tabItem("A"), tabItem("B"), tabItem("C")}, each.width);
        for (int i = 0; i < 3; ++i)
            EXPECT_EQ(bar->rendererAt(i)->width(), each.tabs[static_cast<std::size_t>(i)]) << each.width;
        stage.application->removeElement(*bar);
    }
}

// Three tabs of at least 90 fit into 320. The press changes selectedIndex at once, but the change
// event and the call of itemSelected wait until the finger is lifted.
TEST_F(Tabs, ChooseAtOnceWhereNothingScrolls) {
    auto bar = show({tabItem("A"), tabItem("B"), tabItem("C", false)});
    stage.press(middleOf(*bar, 1));
    EXPECT_EQ(bar->selectedIndex(), 1);
    EXPECT_EQ(taken(), "start ");
    stage.frame();
    EXPECT_EQ(bar->log, "") << "nobody hears of it before the finger is lifted";
    stage.release();
    stage.frame();
    EXPECT_EQ(taken(), "change end ");
    EXPECT_EQ(bar->log, "-1+1");
    // Tab 1 is chosen already, and a tap on it still sends a change: the event tells of a tap, not
    // of a new index. A choice made from code, at the end of this test, sends none.
    stage.tap(middleOf(*bar, 1));
    EXPECT_EQ(taken(), "start change end ");
    stage.tap(middleOf(*bar, 2));  // disabled
    EXPECT_EQ(taken(), "start end ");
    EXPECT_EQ(bar->selectedIndex(), 1);
    bar->setSelectedIndex(0);
    stage.frame();
    EXPECT_EQ(taken(), "");
}

// Five tabs need at least 450 of the 320, so a press may be the start of a drag. The tab is chosen
// while the finger rests, somewhere between 96 and 112 ms after the press, and given back when the
// finger moves on. No change is sent for that.
TEST_F(Tabs, LeaveTheChoiceToATapWhereTheyScroll) {
    auto bar = show(fiveTabs());
    bar->setSelectedIndex(0);
    stage.frame();

    stage.press(middleOf(*bar, 1));
    stage.advance(96);
    EXPECT_EQ(bar->selectedIndex(), 0);
    stage.advance(16);
    EXPECT_EQ(bar->selectedIndex(), 1);
    stage.moveTo(middleOf(*bar, 1) + base::Point{-10, 0});  // a drag after all
    EXPECT_EQ(bar->selectedIndex(), 0);
    EXPECT_EQ(bar->horzScrollPosition(), -10);
    stage.advance(200);
    stage.release();
    EXPECT_EQ(taken(), "start end ");

    // 40 is less than half of the least width, 45, so the point is still on tab 3.
    stage.tap(middleOf(*bar, 3) -
              base::Point{40, 0});  // partly outside: it comes into view, clear of the scroll button
    EXPECT_EQ(taken(), "start change end ");
    EXPECT_EQ(bar->selectedIndex(), 3);
    const auto* tab = bar->rendererAt(3);
    // The scroll position is what is added to a tab's x to get its place in the bar, so it is
    // negative once scrolled. The right edge of the tab must touch the left edge of the button.
    EXPECT_EQ(bar->horzScrollPosition() + tab->x() + tab->width(), stage.control("scrollRightButton").x());
}

TEST_F(Tabs, TwoQuickTapsEndOnTheLast) {
    auto bar = show(fiveTabs());
    stage.tap(middleOf(*bar, 0));
    stage.loop.advance(std::chrono::milliseconds(30));
    // The second press lands while the first tap is still waiting to be shown. After 80 ms it is
    // itself too young to choose its tab, so the index seen here comes from the first tap. Both
    // taps still get their whole series of events, in order.
    stage.press(middleOf(*bar, 2));
    stage.loop.advance(std::chrono::milliseconds(80));  // the first tap's time to light up is over
    EXPECT_EQ(bar->selectedIndex(), 0);
    stage.release();
    stage.advance(200);
    EXPECT_EQ(bar->selectedIndex(), 2);
    EXPECT_EQ(taken(), "start change end start change end ");
}

TEST_F(Tabs, TapNothingWhenTheyChangeOrVanishUnderTheFinger) {
    auto bar = show(fiveTabs());
    bar->setSelectedIndex(1);
    stage.press(middleOf(*bar, 2));
    // The pressed tab goes away with the old list, although the new one has an index 2 as well.
    // Lifting the finger must not choose that one; the scroll still gets its end.
    bar->setDataProvider(
        std::make_shared<base::ObservableList>(std::vector{tabItem("A"), tabItem("B"), tabItem("C")}));
    stage.frame();
    stage.release();
    EXPECT_EQ(bar->selectedIndex(), 1);
    EXPECT_EQ(taken(), "start end ");

    // The three new tabs fit, so this press chooses tab 0 at once. Taking the bar off the stage
    // has to undo that, and no change may come later either, hence the 300 ms.
    stage.press(middleOf(*bar, 0));
    stage.application->removeElement(*bar);
    stage.release();
    stage.advance(300);
    EXPECT_EQ(taken().find("change"), std::string::npos);
    EXPECT_EQ(bar->selectedIndex(), 1);

    // The same bar comes back with its listeners, so listen must not be called again or the events
    // would be doubled.
    stage.show(bar);
    stage.press(middleOf(*bar, 0));
    stage.cancel();  // the device took the finger
    stage.frame();
    EXPECT_EQ(taken(), "start end ");
    EXPECT_EQ(bar->selectedIndex(), 1);
}

TEST_F(Tabs, ScrollByAFlickAndByButtons) {
    auto bar = show(fiveTabs());
    // The scroll position at the far end: negative, as the content is wider than the 320 of the
    // bar.
    const double end = 320 - bar->contentWidth();
    auto *left = stage.find<stage::Button>("scrollLeftButton"),
         *right = stage.find<stage::Button>("scrollRightButton");
    EXPECT_FALSE(left);
    ASSERT_TRUE(right);
    // A tap on the button scrolls over time: the start is sent at once and the end when the bar
    // rests. One step is enough to reach the end here, and there the button goes away.
    stage.tap(right->localToGlobal({right->width() / 2, 24}));
    EXPECT_EQ(taken(), "start ") << "no tab was pressed";
    stage.settle();
    EXPECT_EQ(taken(), "end ");
    EXPECT_EQ(bar->horzScrollPosition(), end);
    EXPECT_FALSE(stage.find<stage::Button>("scrollRightButton"));

    stage.drag(*bar, {100, 10}, 96);  // thrown to the start
    // Still short of the start when the finger has left, so the rest of the way is the throw. Drag
    // and throw together give two pairs of start and end.
    EXPECT_GT(0, bar->horzScrollPosition());
    stage.settle();
    EXPECT_EQ(bar->horzScrollPosition(), 0);
    EXPECT_EQ(taken(), "start end start end ");
}

// The buttons lie over the ends of the bar, so that a step of the bar's width would pass over the tabs below them.
TEST_F(Tabs, AreAllShownWhileTheButtonsScroll) {
    std::vector<base::ItemRef> items;
    for (const auto* label : {"Rates", "Positions", "Summary", "Closed", "Orders", "News", "Notices", "More"})
        items.push_back(tabItem(label));
    auto bar = show(items);
    for (const std::string_view direction : {"scrollRightButton", "scrollLeftButton"}) {
        std::set<int> shown;
        // Notes which tabs are fully visible, then takes one step. The limit of 8 keeps a bar that
        // is stuck from looping forever; the last check then fails because the button is still
        // there. The second direction starts where the first one ended.
        for (int taps = 0; taps < 8; ++taps) {
            // Looked up again after each step, since a button is gone at its end of the bar.
            // Without it the free space reaches to the edge, 0 or the bar's width.
            const auto *left = stage.find<stage::Button>("scrollLeftButton"),
                       *right = stage.find<stage::Button>("scrollRightButton");
            for (int i = 0; i < static_cast<int>(items.size()); ++i) {
                const double from = bar->rendererAt(i)->x() + bar->horzScrollPosition();
                if (from >= (left ? left->width() : 0) &&
                    from + bar->rendererAt(i)->width() <= (right ? right->x() : bar->width()))
                    shown.insert(i);
            }
            const auto* button = stage.find<stage::Button>(direction);
            if (!button) break;
            stage.tap(button->localToGlobal({button->width() / 2, 24}));
            stage.settle();
        }
        EXPECT_EQ(shown.size(), items.size()) << direction;
        EXPECT_FALSE(stage.find<stage::Button>(direction));
    }
}

TEST_F(Tabs, ShowWhatTheirItemsSay) {
    auto tab = tabItem("Positions");
    tab->set("detailsText", "(8)");
    tab->set("badgeLabel", "3");
    auto bar = show({tabItem("Rates"), tab});
    EXPECT_TRUE(stage.findText("(8)"));
    EXPECT_TRUE(stage.findText("3"));
    tab->set("badgeLabel", "");
    tab->set("detailsText", "(9)");
    tab->set("enabled", false);
    // The values were set on the item itself; update tells the bar to read them again. An empty
    // badge label removes the badge, and a disabled tab is drawn at half strength.
    bar->dataProvider()->update({tab});
    bar->dataProvider()->add(tabItem("More"));
    stage.frame();
    EXPECT_FALSE(stage.findText("3"));
    EXPECT_TRUE(stage.findText("(9)"));
    EXPECT_EQ(bar->rendererAt(1)->alpha(), 0.5);
    EXPECT_FALSE(stage.findText("More"));
    tab->set("badgeLabel", "4");
    bar->dataProvider()->update({tab});
    stage.frame();
    EXPECT_TRUE(stage.findText("4"));
    bar->setDataProvider(nullptr);
    stage.frame();
    EXPECT_FALSE(stage.findText("4")) << "a badge goes with its tab";
    // There is no tab left to hit, and the tap must do no harm.
    stage.tap(*bar);
}

// ---- tabs with pages

template <int number>
struct NumberedPage : stage::View {
    // The number makes each page a type, and so a view class, of its own.
    NumberedPage() { setId("page " + std::to_string(number)); }
};

// The bar has its navigator before it gets its items and its first choice, so that page 0 is up
// once the stage has settled. Listening starts after that, and the opening leaves nothing in the
// text.
class PageTabs : public Tabs {
protected:
    PageTabs() {
        navigator = make<stage::ViewNavigator>();
        navigator->setWidth(320);
        navigator->setHeight(400);
        bar = make<NavigationTabControl>();
        bar->setWidth(320);
        bar->setHeight(48);
        bar->setY(420);
        bar->setNavigator(navigator);
        const stage::ViewClass classes[] = {stage::viewClass<NumberedPage<0>>(),
                                            stage::viewClass<NumberedPage<1>>(),
                                            stage::viewClass<NumberedPage<2>>()};
        std::vector<base::ItemRef> items;
        for (auto each : classes) {
            auto item = tabItem("Tab");
            item->set("viewClass", tabValue(each));
            item->set("controller", tabValue(stage::ViewData(std::make_shared<base::EventDispatcher>())));
            items.push_back(item);
        }
        bar->setDataProvider(std::make_shared<base::ObservableList>(items));
        bar->setSelectedIndex(0);
        stage.show(navigator);
        stage.show(bar);
        stage.settle();
        listen(*bar);
    }
    std::string shown() const { return navigator->activeView()->id(); }
    void swipe(double by) {
        stage.drag(*navigator, {by, 0});
        stage.settle();
    }

    std::shared_ptr<stage::ViewNavigator> navigator;
    std::shared_ptr<NavigationTabControl> bar;
};

TEST_F(PageTabs, ShowThePageOfTheTappedTab) {
    EXPECT_EQ(shown(), "page 0");
    stage.tap(middleOf(*bar, 2));
    stage.frame();
    EXPECT_EQ(shown(), "page 2");
    EXPECT_GT(navigator->activeView()->x(), 0) << "it comes in from the right";
    stage.settle();
    // The page was replaced, not put on top of the one before.
    EXPECT_EQ(navigator->length(), 1u);
    stage.tap(middleOf(*bar, 1));
    // From tab 2 back to tab 1 the page comes from the left, so after one frame its x is below 0.
    stage.frame();
    EXPECT_LT(navigator->activeView()->x(), 0);
    // It ends here, in the middle of the way: nothing stays behind.
}

TEST_F(PageTabs, CycleWithSwipes) {
    struct Step {
        double by;
        int then;
    };
    // Starts on page 0. A swipe to the right goes one back and wraps round to 2, one to the left
    // goes on from 2 to 0 and then to 1. The bar follows without sending events.
    for (const Step& step : {Step{100, 2}, {-100, 0}, {-100, 1}}) {
        swipe(step.by);
        EXPECT_EQ(bar->selectedIndex(), step.then);
        EXPECT_EQ(shown(), "page " + std::to_string(step.then));
    }
    EXPECT_EQ(taken(), "");
    stage.drag(*bar, {-100, 0});
    stage.settle();
    EXPECT_EQ(bar->selectedIndex(), 1) << "a drag along the bar is no swipe";
}

TEST_F(PageTabs, ComeBackWhenTheFingerDoes) {
    stage.press({160, 200});
    stage.moveTo({130, 200});
    stage.frame();
    stage.frame();
    stage.moveTo({130, 200});
    stage.advance(250);
    // The page has followed the finger for 10 in 250 ms, too little to go on. The bar already
    // shows tab 1 during the swipe and has to come back together with the page.
    stage.moveTo({120, 200});
    EXPECT_EQ(bar->selectedIndex(), 1);
    stage.release();
    stage.settle();
    EXPECT_EQ(bar->selectedIndex(), 0);
    EXPECT_EQ(shown(), "page 0");
    EXPECT_EQ(navigator->length(), 1u);
    stage.tap(middleOf(*bar, 1));
    stage.settle();
    EXPECT_EQ(shown(), "page 1");
}

TEST_F(PageTabs, PassOverATabWithoutAPage) {
    auto command = bar->dataProvider()->at(1);
    // The list is not told of this change, so the swipe has to look at the item as it is now. It
    // then goes from 0 past 1 to 2. A tap on such a tab is still reported, and the page stays.
    command->set("viewClass", nullptr);
    swipe(-100);
    EXPECT_EQ(shown(), "page 2");
    EXPECT_EQ(bar->selectedIndex(), 2);
    stage.tap(middleOf(*bar, 1));
    stage.settle();
    EXPECT_EQ(taken(), "start change end ");
    EXPECT_EQ(shown(), "page 2");
}

}  // namespace
}  // namespace ui
