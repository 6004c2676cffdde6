#include <gmock/gmock.h>

#include "base/Record.h"
#include "stage/TestStage.h"
#include "stage/controls/List.h"
#include "stage/controls/Scroller.h"
#include "stage/layouts/VerticalLayout.h"

namespace stage {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

class CountingList : public List {
public:
    void rendererAdded(ItemRenderer&, std::size_t index) override { added.push_back(static_cast<int>(index)); }
    void rendererRemoved(ItemRenderer&, std::size_t index) override { removed.push_back(static_cast<int>(index)); }
    std::vector<int> added, removed;
};

struct ListTest : testing::Test {
    ListTest() {
        std::vector<base::ItemRef> items;
        for (int i = 0; i < 100; ++i) items.push_back(row("Row " + std::to_string(i)));
        data = std::make_shared<base::ObservableList>(items);
        list->setHeight(360);  // ten rows of 36
        list->setWidth(200);
        list->setDataProvider(data);
        stage.show(list);
    }
    static base::ItemRef row(std::string label) {
        return std::make_shared<base::Record>(base::Record{{"label", label}});
    }
    std::string shown(std::size_t index) const {
        auto* renderer = list->rendererAt(index);
        auto texts = renderer ? stage.visibleTexts(renderer->component()) : std::vector<std::string>();
        return texts.empty() ? "" : texts.front();
    }

    TestStage stage;
    std::shared_ptr<CountingList> list = make<CountingList>();
    std::shared_ptr<base::ObservableList> data;
};

TEST_F(ListTest, MakesRowsInViewAndUsesThemAgain) {
    EXPECT_EQ(list->added.size(), 10);
    list->ensureIndexIsVisible(50);
    stage.settle();
    EXPECT_EQ(shown(50), "Row 50");
    EXPECT_EQ(list->rendererAt(50)->component().y(), 50 * 36);
    EXPECT_EQ(list->rendererAt(0), nullptr);
    list->ensureIndexIsVisible(0);
    stage.settle();
    std::size_t made = 0;
    for (auto& child : list->rendererAt(0)->component().parent()->children()) made += child != nullptr;
    EXPECT_LE(made, 22);
    EXPECT_EQ(shown(0), "Row 0");
}

TEST_F(ListTest, MatchesRowsByContent) {
    auto* third = list->rendererAt(3);
    data->removeAt(0);
    data->addAt(row("new"), 1);
    data->notify(base::ListChange::add, 5, {row("never there")});  // notices without a change
    data->notify(base::ListChange::remove, 0, {});
    data->notify(base::ListChange::update, -1, {row("hidden total")});
    stage.frame();
    EXPECT_EQ(list->rendererAt(3), third);
    EXPECT_EQ(shown(0), "Row 1");
    EXPECT_EQ(shown(1), "new");

    data->at(1)->set("label", "newer");
    data->update({data->at(1)});
    EXPECT_EQ(list->rendererAt(1)->label(), "newer");  // at once
    EXPECT_EQ(shown(1), "new");                        // but shown with the next pass
    stage.frame();
    EXPECT_EQ(shown(1), "newer");
    data->clear();
    stage.frame();
    EXPECT_EQ(list->rendererAt(0), nullptr);
}

TEST_F(ListTest, SelectedItemsStaySelectedWhereverTheyAre) {
    int changes = 0;
    auto change = list->subscribe(stage::change, [&](base::Event&) { ++changes; });
    list->setAllowMultipleSelection(true);
    stage.tap(*list->rendererAt(2));
    stage.tap(*list->rendererAt(4));
    EXPECT_THAT(list->selectedIndices(), ElementsAre(4, 2));
    data->addAt(row("first"), 0);
    data->removeAt(3);  // the item that was at 2
    EXPECT_THAT(list->selectedIndices(), ElementsAre(4));
    stage.frame();
    EXPECT_TRUE(list->rendererAt(4)->selected());
    EXPECT_FALSE(list->rendererAt(3)->selected());
    stage.tap(*list->rendererAt(4));
    EXPECT_THAT(list->selectedIndices(), IsEmpty());
    EXPECT_EQ(changes, 3);
    list->setSelectedIndex(1);
    EXPECT_EQ(changes, 3);  // only the trader's
    data->setItems({row("other")});
    EXPECT_EQ(list->selectedIndex(), -1);

    auto waiting = make<List>();
    waiting->setSelectedIndex(0);
    EXPECT_EQ(waiting->selectedIndex(), -1);
    waiting->setDataProvider(data);
    EXPECT_EQ(waiting->selectedItem(), data->at(0));
}

TEST_F(ListTest, WithoutAVirtualLayoutAllRowsExist) {
    list->setUseVirtualLayout(false);
    stage.settle();
    EXPECT_EQ(shown(99), "Row 99");
    EXPECT_EQ(list->rendererAt(99)->component().y(), 99 * 36);
}

// ---- the scroller

struct ScrollerTest : ListTest {
    double position() const {
        const DisplayObject* object = list.get();
        while (!dynamic_cast<const DataGroup*>(object)) object = object->children().front().get();
        return dynamic_cast<const DataGroup*>(object)->verticalScrollPosition();
    }
};

TEST_F(ScrollerTest, FollowsTheFingerFromThePressPointAndIsNoClick) {
    std::vector<std::string> notices;
    auto begin = list->subscribe(touchInteractionStart, [&](base::Event&) { notices.push_back("start"); });
    auto end = list->subscribe(touchInteractionEnd, [&](base::Event&) { notices.push_back("end"); });
    auto clicks = list->subscribe(click, [&](PointerEvent&) { notices.push_back("click"); });
    stage.press({50, 200});
    stage.moveTo({50, 191});
    EXPECT_EQ(position(), 0);  // not yet
    stage.moveTo({50, 190});
    EXPECT_EQ(position(), 10);
    stage.moveTo({50, 260});
    EXPECT_EQ(position(), -30);  // past the end at half speed
    EXPECT_THAT(notices, ElementsAre("start"));
    stage.frame();
    EXPECT_THAT(stage.surface.lines, testing::Contains("rect 0 0 2 36"));  // the mark of a view of a tenth
    stage.release();
    stage.settle();
    EXPECT_EQ(position(), 0);
    EXPECT_THAT(notices, ElementsAre("start", "end"));
    EXPECT_EQ(list->selectedIndex(), -1);
}

TEST_F(ScrollerTest, AMarkThatIsAlwaysShownStaysAtTheEdge) {
    DisplayObject* scroller = list.get();
    while (!dynamic_cast<Scroller*>(scroller)) scroller = scroller->children().front().get();
    scroller->asComponent()->setStyle("markAlwaysShown", true);
    const auto& mark = *scroller->children().front()->children().back();
    for (const double width : {200, 300}) {
        list->setWidth(width);
        stage.settle();
        EXPECT_EQ(mark.x(), width - 2);
    }
}

TEST_F(ScrollerTest, AThrowKeepsScrollingAndAPressStopsIt) {
    stage.drag(*list, {0, -100}, 96);
    const double released = position();
    stage.advance(100);
    const double thrown = position();
    EXPECT_GT(thrown, released + 50);
    stage.tap(Point{50, 200});
    stage.settle();
    EXPECT_EQ(position(), thrown);
    EXPECT_EQ(list->selectedIndex(), -1);  // stopping selects nothing

    for (int i = 0; i < 12; ++i) stage.drag(*list, {0, -300}, 48);
    stage.settle();
    EXPECT_EQ(position(), 100 * 36 - 360);
}

TEST_F(ScrollerTest, AThrowLeavesNoEmptyViewWhenTheListBecomesShorter) {
    stage.drag(*list, {0, -100}, 48);
    list->setDataProvider(std::make_shared<base::ObservableList>(std::vector(12, row("Found"))));
    for (int i = 0; i < 2; ++i) stage.frame();
    EXPECT_EQ(position(), 12 * 36 - 360);  // at once, not only when it has come to rest
    stage.settle();
    EXPECT_EQ(position(), 12 * 36 - 360);
}

// A touchpad and a fine wheel report many small steps.
TEST_F(ScrollerTest, MovesAsFarAsTheWheelOrTheFingersInStepsOfAnySize) {
    double notches = 0;
    const auto wheel = list->subscribe(mouseWheel, [&](PointerEvent& event) { notches += event.wheel; },
                                       {.priority = 1000, .capture = true});
    for (const int steps : {1, 8, 512}) {
        SCOPED_TRACE(steps);
        for (int i = 0; i < steps; ++i) stage->wheel({50, 200}, -2.5 / steps);
        EXPECT_EQ(position(), 120);
        EXPECT_EQ(notches, -2);
        for (int i = 0; i < steps; ++i) stage->scroll({50, 200}, 96.0 / steps);
        EXPECT_EQ(position(), 24);
        for (int i = 0; i < steps; ++i) stage->scroll({50, 200}, 24.0 / steps);
        EXPECT_EQ(position(), 0);
        EXPECT_EQ(notches, 0);
    }
}

TEST_F(ScrollerTest, ComesToRestWhateverHappensToTheFinger) {
    std::vector<std::string> notices;
    auto begin = list->subscribe(touchInteractionStart, [&](base::Event&) { notices.push_back("start"); });
    auto end = list->subscribe(touchInteractionEnd, [&](base::Event&) { notices.push_back("end"); });
    struct Case {
        const char* what;
        std::function<void()> happens;
    };
    const Case cases[] = {
        {"it is taken away", [&] { stage.cancel(); }},
        {"a swipe keeps its release",
         [&] {
             auto swipe = stage->subscribe(mouseUp, [](PointerEvent& event) { event.stopAtOnce(); },
                                           {.priority = 1000, .capture = true});
             stage.release();
         }},
        {"the list goes",
         [&] {
             list->removeFromParent();
             stage.release();
         }},
    };
    for (auto& each : cases) {
        SCOPED_TRACE(each.what);
        stage.press({50, 200});
        stage.moveTo({50, 150});
        each.happens();
        stage.settle();
        EXPECT_THAT(std::exchange(notices, {}), ElementsAre("start", "end"));
    }
}

}  // namespace
}  // namespace stage
