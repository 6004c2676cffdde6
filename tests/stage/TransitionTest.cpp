#include <gmock/gmock.h>

#include "stage/Skin.h"
#include "stage/TestStage.h"
#include "stage/controls/Button.h"
#include "stage/layouts/HorizontalLayout.h"
#include "stage/navigation/CrossFadeViewTransition.h"
#include "stage/navigation/DialogSlideViewTransition.h"
#include "stage/navigation/FlipViewTransition.h"
#include "stage/navigation/TabbedNavigator.h"
#include "stage/navigation/View.h"
#include "stage/navigation/ViewNavigator.h"

namespace stage {
namespace {

using testing::Contains;
using testing::ElementsAre;

constexpr double barHeight = 42, width = 320, height = 480;

class PlainPage : public View {
public:
    PlainPage() {
        auto button = make<Button>();
        button->setLabel("Button");
        button->setId("button");
        addElement(button);
    }
};
class BarelessPage final : public PlainPage {
public:
    BarelessPage() {
        setActionBarVisible(false);
        setTabBarVisible(false);
    }
};

class TransitionTest : public testing::Test {
protected:
    explicit TransitionTest() {
        navigator = make<ViewNavigator>();
        navigator->setPercentWidth(100);
        navigator->setPercentHeight(100);
        navigator->setFirstView(viewClass<PlainPage>());
    }
    void play(ViewClass next, SlideMode mode, SlideDirection direction) {
        start = std::static_pointer_cast<View>(navigator->activeView()->shared_from_this());
        navigator->push(next, {}, std::make_shared<SlideViewTransition>(mode, direction));
        stage.frame();
        end = navigator->activeView();
    }
    static Point placeOf(const DisplayObject& object) { return object.localToGlobal({}); }

    TestStage stage;
    std::shared_ptr<ViewNavigator> navigator;
    std::shared_ptr<View> start;
    View* end = nullptr;
};

TEST_F(TransitionTest, FlipAndCrossFadeAnimateAPictureAndLeaveNothingBehind) {
    stage.show(navigator);
    const auto before = stage.drawing(*navigator);
    const std::shared_ptr<ViewTransition> transitions[] = {std::make_shared<FlipViewTransition>(),
                                                           std::make_shared<CrossFadeViewTransition>()};
    for (const auto& transition : transitions) {
        navigator->replace(viewClass<PlainPage>(), {}, transition);
        stage.frame();
        stage.advance(150);
        ASSERT_EQ(navigator->children().size(), 2u);
        const auto& picture = *navigator->children().back();
        EXPECT_LT(picture.alpha() * picture.scaleY(), 0.6);
        stage.settle();
        EXPECT_EQ(stage.drawing(*navigator), before);
        stage.tap(stage.control<Button>("button"));
    }
}

TEST_F(TransitionTest, MovesTheViewsBeneathTheBar) {
    stage.show(navigator);
    struct Case {
        SlideMode mode;
        SlideDirection direction;
        Point startFrom, startTo, endFrom;  // relative to the place of a page
    };
    using enum SlideMode;
    using enum SlideDirection;
    constexpr double tall = height - barHeight;
    constexpr Case cases[] = {
        {push, left, {}, {-width, 0}, {width, 0}}, {push, right, {}, {width, 0}, {-width, 0}},
        {push, up, {}, {0, -tall}, {0, tall}},     {cover, up, {}, {}, {0, tall}},
        {cover, left, {}, {}, {width, 0}},         {uncover, down, {}, {0, tall}, {}},
    };
    for (auto& each : cases) {
        SCOPED_TRACE(testing::Message() << static_cast<int>(each.mode) << " " << static_cast<int>(each.direction));
        play(viewClass<PlainPage>(), each.mode, each.direction);
        const auto from = [&](const View& view) { return Point{placeOf(view).x, placeOf(view).y - barHeight}; };
        EXPECT_EQ(from(*start), each.startFrom);
        EXPECT_EQ(from(*end), each.endFrom);
        EXPECT_EQ(placeOf(*navigator->actionBar()), Point{});
        EXPECT_TRUE(end->cachedAsBitmap());
        EXPECT_EQ(end->opaqueBackground(), look::ground);
        EXPECT_EQ(navigator->clip(), (Rect{0, 0, width, height}));
        const bool startIsAbove = each.mode == uncover;
        EXPECT_EQ(end->parent()->childIndex(*start) > end->parent()->childIndex(*end), startIsAbove);

        stage.advance(150);  // half the time is half the way
        EXPECT_NEAR(from(*start).x + from(*start).y, (each.startTo.x + each.startTo.y) / 2, 12);
        EXPECT_NEAR(from(*end).x + from(*end).y, (each.endFrom.x + each.endFrom.y) / 2, 12);
        stage.settle();
        EXPECT_EQ(start->stage(), nullptr);
        EXPECT_EQ(placeOf(*end), (Point{0, barHeight}));
        EXPECT_FALSE(end->cachedAsBitmap());
        EXPECT_EQ(end->opaqueBackground(), std::nullopt);
        EXPECT_EQ(navigator->clip(), std::nullopt);
    }
}

TEST_F(TransitionTest, MovesTheBarWithThePagesWhereTheyDifferInIt) {
    stage.show(navigator);
    using enum SlideMode;
    auto& bar = *navigator->actionBar();

    play(viewClass<BarelessPage>(), cover, SlideDirection::up);
    EXPECT_FALSE(start->visible());  // a picture stands for it, beneath everything
    const auto& still = *navigator->skin()->children().front();
    EXPECT_THAT(stage.drawing(still), Contains("image snapshot 0 0 320 480"));
    EXPECT_EQ(placeOf(*end), (Point{0, height}));
    EXPECT_FALSE(bar.includeInLayout());
    stage.settle();
    EXPECT_EQ(placeOf(*end), Point{});
    EXPECT_EQ(navigator->skin()->children().size(), 2u);

    play(viewClass<PlainPage>(), push, SlideDirection::left);
    EXPECT_EQ(placeOf(*start), Point{});  // though the room for pages begins beneath the bar now
    EXPECT_EQ(placeOf(*end), (Point{width, barHeight}));
    EXPECT_EQ(placeOf(bar), (Point{width, 0}));
    stage.settle();
    EXPECT_EQ(placeOf(*end), (Point{0, barHeight}));
    EXPECT_EQ(placeOf(bar), Point{});
    EXPECT_TRUE(bar.includeInLayout() && bar.visible() && !bar.cachedAsBitmap());

    play(viewClass<BarelessPage>(), uncover, SlideDirection::down);
    const auto moving = navigator->skin()->children().back()->children().front();
    EXPECT_EQ(placeOf(*end), Point{});
    EXPECT_EQ(placeOf(*moving), Point{});
    stage.advance(290);
    EXPECT_GT(placeOf(*moving).y, height * 0.9);
    stage.settle();
    EXPECT_EQ(navigator->skin()->children().size(), 2u);
}

// Tabs beneath the navigators that they choose.
class TabsSkin final : public Skin {
    void createChildren() override {
        mContent = make<Group>();
        mTabs = make<Button>();
        addChild(mContent);
        addChild(mTabs);
        offerPart("contentGroup", mContent);
        offerPart("tabBar", mTabs);
    }
    void layoutParts(double width, double height) override {
        constexpr double tabs = 48;
        const double room = mTabs->includeInLayout() ? height - tabs : height;
        if (mContent->includeInLayout()) mContent->setLayoutBounds({0, 0, width, room});
        if (mTabs->includeInLayout()) mTabs->setLayoutBounds({0, room, width, tabs});
    }
    std::shared_ptr<Group> mContent;
    std::shared_ptr<Button> mTabs;
};

TEST_F(TransitionTest, MovesTheTabsOnlyWhereThePagesDifferInThem) {
    class NoActionBar final : public PlainPage {
    public:
        NoActionBar() { setActionBarVisible(false); }
    };
    auto tabbed = make<TabbedNavigator>();
    tabbed->setStyle("skinClass", factory<TabsSkin>());
    tabbed->setPercentWidth(100);
    tabbed->setPercentHeight(100);
    tabbed->addElement(navigator);
    stage.show(tabbed);
    auto& tabs = *tabbed->tabBar();
    const Point home{0, height - 48};
    EXPECT_EQ(placeOf(tabs), home);

    play(viewClass<NoActionBar>(), SlideMode::push, SlideDirection::left);
    EXPECT_EQ(placeOf(*end), (Point{width, 0}));
    EXPECT_EQ(placeOf(tabs), home);
    stage.settle();

    play(viewClass<BarelessPage>(), SlideMode::push, SlideDirection::left);
    EXPECT_EQ(placeOf(*end), (Point{width, 0}));
    EXPECT_FALSE(tabs.visible());
    stage.settle();
    EXPECT_EQ(end->height(), height);

    play(viewClass<PlainPage>(), SlideMode::push, SlideDirection::right);
    EXPECT_EQ(placeOf(tabs), (Point{-width, home.y}));
    stage.settle();
    EXPECT_EQ(placeOf(tabs), home);
    EXPECT_EQ(end->height(), height - 48 - barHeight);
}

TEST_F(TransitionTest, LetsNoFingerTouchPagesThatMove) {
    stage.show(navigator);
    std::vector<std::string> heard;
    auto* button = stage.find<Button>("button");
    const Point there = button->localToGlobal({10, 10});
    auto out = button->subscribe(touchOut, [&](TouchEvent&) { heard.push_back("out"); });
    stage.press(there);
    play(viewClass<PlainPage>(), SlideMode::cover, SlideDirection::up);
    auto clicked = end->subscribe(mouseDown, [&](PointerEvent&) { heard.push_back("press"); }, {.capture = true});
    auto missed = stage->subscribe(touchOut, [&](TouchEvent&) { heard.push_back("stage"); }, {.capture = true});
    stage.moveTo({there.x + 5, there.y + 60});
    stage.release();
    stage.advance(250);
    stage.press(there);
    stage.release();
    EXPECT_THAT(heard, testing::IsEmpty());
    stage.settle();
    stage.tap(there);
    EXPECT_THAT(heard, ElementsAre("press"));
}

// What a deferred call asks for begins in the next frame: made in this one, the page would be painted in its place.
TEST_F(TransitionTest, NeverFlashesANewPageInItsPlace) {
    stage.show(navigator);
    stage.settle();
    navigator->callLater([&] { navigator->push(viewClass<BarelessPage>()); });
    stage.frame();
    EXPECT_TRUE(navigator->activeView()->actionBarVisible());
    stage.frame();
    EXPECT_FALSE(navigator->activeView()->actionBarVisible());
    EXPECT_EQ(placeOf(*navigator->activeView()).x, width);
    stage.settle();
}

TEST_F(TransitionTest, EndsWithItsNavigator) {
    stage.show(navigator);
    std::vector<std::string> heard;
    auto transition = std::make_shared<DialogSlideViewTransition>(SlideMode::cover, SlideDirection::up);
    auto begin = transition->subscribe(transitionStart, [&](base::Event&) { heard.push_back("start"); });
    auto finish = transition->subscribe(transitionEnd, [&](base::Event&) { heard.push_back("end"); });
    navigator->push(viewClass<PlainPage>(), {}, transition);
    stage.frame();
    navigator->removeFromParent();
    stage.settle();
    EXPECT_THAT(heard, ElementsAre("start", "end"));
    EXPECT_EQ(transition->startView(), nullptr);
    EXPECT_EQ(transition->endView(), nullptr);
    EXPECT_EQ(navigator->length(), 2u);

    stage.show(navigator);
    navigator->pop(transition);  // it can be played again
    stage.settle();
    EXPECT_EQ(navigator->length(), 1u);
    EXPECT_THAT(heard, ElementsAre("start", "end", "start", "end"));
}

}  // namespace
}  // namespace stage
