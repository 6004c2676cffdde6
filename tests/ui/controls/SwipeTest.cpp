/*
 * Drives SwipeNavigation with a simulated finger and checks when a drag becomes a page change, how
 * the new page follows the finger, and whether the swipe goes through or is taken back. The
 * fixture is itself the target of the swipes: startNavigate records the step and passes the given
 * transition to the navigator, cancelNavigate puts the earlier page back. The tests read the
 * outcome from these records, from the id and position of the active page and from a count of
 * clicks.
 */
#include <gtest/gtest.h>

#include "stage/TestStage.h"
#include "stage/controls/Button.h"
#include "stage/navigation/View.h"
#include "stage/navigation/ViewNavigator.h"
#include "ui/controls/tabs/ISwipeNavigationTarget.h"
#include "ui/controls/tabs/SwipeNavigation.h"
#include "ui/controls/tabs/SwipeViewTransition.h"

namespace ui {
namespace {

using stage::make;

// show() and shown() tell the two pages apart by these ids.
struct FirstPage : stage::View {
    FirstPage() { setId("first"); }
};
struct SecondPage : stage::View {
    SecondPage() { setId("second"); }
};

// Two pages, of which any swipe shows the other.
class Swipes : public testing::Test, public ISwipeNavigationTarget {
protected:
    Swipes() {
        navigator = make<stage::ViewNavigator>();
        navigator->setWidth(320);
        navigator->setHeight(480);
        navigator->setFirstView(stage::viewClass<FirstPage>());
        stage.show(navigator);
        swipes.initialize(*this, *stage);
        auto& application = *stage.application;
        // Listens at the application, so that taps on a page and on a button both count. A swipe
        // must leave the count alone.
        clicks = application.subscribe(stage::click, [this](stage::PointerEvent&) { ++clicked; });
    }
    ~Swipes() override { swipes.finalize(); }

    bool startNavigate(int step, std::shared_ptr<SwipeViewTransition> given) override {
        // Noted before the refusal, so that a refused swipe still appears in steps.
        steps.push_back(step);
        transition = given;
        if (refuses) return false;
        show(given);
        return true;
    }
    void cancelNavigate() override {
        ++cancelled;
        // startNavigate has already replaced the page when this runs, so the same toggle leads
        // back.
        show(nullptr);
        navigator->validateNow();
    }
    bool canStartNavigationAt(base::Point) const override { return true; }

    void show(std::shared_ptr<SwipeViewTransition> with) {
        const bool toSecond = navigator->activeView()->id() == "first";
        navigator->setTransitionsEnabled(with != nullptr);
        navigator->replace(toSecond ? stage::viewClass<SecondPage>() : stage::viewClass<FirstPage>(), {}, with);
    }
    std::string shown() const { return navigator->activeView()->id(); }
    // With to = 61 the finger goes from 160 to 140, which starts the swipe, and later to 41. The
    // pages follow the second stretch, 99, which is 160 - 61; the 20 at the end make up for those
    // spent on the start.
    void swipe(double to, int milliseconds) {  // from the middle, in two moves after the one that starts it
        stage.press({160, 200});
        const double sign = to < 160 ? -1 : 1;
        stage.moveTo({160 + sign * 20, 200});
        stage.frame();
        stage.frame();
        stage.moveTo({160 + sign * 20, 200});  // from here on the pages follow
        stage.advance(milliseconds);
        stage.moveTo({to + sign * 20, 200});
        stage.frame();
    }

    stage::TestStage stage;
    std::shared_ptr<stage::ViewNavigator> navigator;
    SwipeNavigation swipes;
    std::shared_ptr<SwipeViewTransition> transition;
    std::vector<int> steps;
    int cancelled = 0, clicked = 0;
    bool refuses = false;
    base::Subscription clicks;
};

// The target refuses here, so the first page stays up for the next case. 20 sideways are enough
// and 19 are not; to the right means step -1, to the left 1. In the last case the first move goes
// as far down as sideways, and the 110 that follow can't win the gesture back.
TEST_F(Swipes, BeginOnlySidewaysAndFarEnough) {
    struct Case {
        const char* name;
        std::vector<base::Point> moves;
        std::vector<int> steps;
    };
    const Case cases[] = {{"too short", {{179, 205}}, {}},
                          {"to the one before", {{179, 205}, {180, 205}}, {-1}},
                          {"to the next", {{140, 200}}, {1}},
                          {"down at first", {{170, 210}, {280, 210}}, {}}};
    for (auto& each : cases) {
        SCOPED_TRACE(each.name);
        steps.clear();
        refuses = true;
        stage.press({160, 200});
        for (auto& move : each.moves) stage.moveTo(move);
        stage.release();
        stage.frame();
        EXPECT_EQ(steps, each.steps);
    }
    const auto lock = stage->lock();
    steps.clear();
    stage.drag(*navigator, {-100, 0});
    EXPECT_TRUE(steps.empty());
}

TEST_F(Swipes, MoveThePagesWithTheFingerAndFinish) {
    swipe(160 - 99, 250);
    ASSERT_TRUE(transition->isPlaying());
    EXPECT_EQ(shown(), "second");
    // The new page starts 330 to the right, 10 more than the navigator is wide, and has come 99 of
    // them: x is 231.
    EXPECT_EQ(navigator->activeView()->x(), 330 - 99);
    stage.release();
    stage.settle();
    EXPECT_EQ(navigator->activeView()->x(), 0);
    EXPECT_EQ(shown(), "second");
    EXPECT_EQ(cancelled, 0);
    EXPECT_EQ(clicked, 0);
    swipe(160 + 200, 250);  // and it works again
    stage.release();
    stage.settle();
    EXPECT_EQ(shown(), "first");
}

TEST_F(Swipes, SnapBackAfterAShortDrag) {
    swipe(160 - 98, 250);
    stage.release();
    stage.settle();
    EXPECT_EQ(cancelled, 1);
    EXPECT_EQ(shown(), "first");
    EXPECT_EQ(navigator->activeView()->x(), 0);
    EXPECT_FALSE(stage.find<stage::View>("second"));

    steps.clear();
    // Average speed alone does not decide: 98 in 250 ms were 0.39 a millisecond and went back, 10
    // in 50 ms are 0.2 and go on.
    swipe(160 - 10, 50);  // a flick goes on
    stage.release();
    stage.settle();
    EXPECT_EQ(shown(), "second");
    EXPECT_EQ(cancelled, 1);
}

TEST_F(Swipes, FinishByThemselvesWhenTheFingerWasFaster) {
    stage.press({160, 200});
    stage.moveTo({100, 200});
    stage.release();  // before the page could be made
    stage.settle();
    EXPECT_EQ(shown(), "second");
    EXPECT_EQ(cancelled, 0);
    EXPECT_EQ(clicked, 0);
}

TEST_F(Swipes, EndAlsoWhenAnotherPageIsAskedForBeforeTheyBegin) {
    for (const bool animated : {true, false}) {
        SCOPED_TRACE(animated);
        show(std::make_shared<SwipeViewTransition>());  // still sliding when the swipe asks for its page
        // In the second round this still holds the transition of the first. Emptied, it proves
        // below that the new swipe got as far as startNavigate.
        transition.reset();
        stage.frame();
        stage.press({160, 200});
        stage.moveTo({100, 200});
        ASSERT_TRUE(transition);
        navigator->setTransitionsEnabled(animated);
        // No frame lies between the swipe's own request and this one, which comes without its
        // transition. The swipe has to let go all the same, or the tap below would not count.
        navigator->replace(stage::viewClass<SecondPage>());
        stage.release();
        stage.settle();
        clicked = 0;
        stage.tap(stage::Point{160, 200});
        EXPECT_EQ(clicked, 1);
    }
}

TEST_F(Swipes, EndWhenThePagesLeaveTheScreen) {
    swipe(160 - 99, 250);
    navigator->removeFromParent();
    stage.release();
    stage.advance(500);
    const auto button = make<stage::Button>();
    button->setLabel("Button");
    stage.tap(*stage.show(button));
    // The count was not reset, so the 1 also shows that lifting the finger gave no click.
    EXPECT_EQ(clicked, 1);
}

TEST_F(Swipes, StayPossibleAfterOneThatLedNowhere) {
    refuses = true;
    stage.drag(*navigator, {-100, 0});
    refuses = false;
    stage.drag(*navigator, {-100, 0});
    stage.settle();
    EXPECT_EQ(steps, (std::vector<int>{1, 1}));
    EXPECT_EQ(shown(), "second");
}

TEST_F(Swipes, EndWithALostFinger) {
    swipe(160 - 200, 250);
    // The finger had gone 200, far beyond the 99 that finish a swipe, but it is cancelled and not
    // lifted. Which page remains is left open; nothing may play on, and the next drag must ask for
    // a page again.
    stage.cancel();
    stage.settle();
    EXPECT_FALSE(transition->isPlaying());
    stage.drag(*navigator, {100, 0});
    stage.settle();
    EXPECT_EQ(steps.size(), 2u);
}

}  // namespace
}  // namespace ui
