#include "ui/lists/PullDownRefreshScroller.h"

#include "ui/lists/ListFixture.h"

namespace ui {
namespace {

class Indicator final : public stage::Component, public IRefreshItemRenderer {
public:
    std::string_view state() const override { return mState; }
    void setState(std::string_view state) override { mState = state; }

protected:
    void measure() override { setMeasuredSize(100, 30); }

private:
    std::string_view mState;
};

struct PullDownRefreshTest : ListFixture {
    PullDownRefreshTest() {
        list = makeList(3);  // too few to be scrolled
        list->setStyleName("refreshedList");
        list->setRefreshItemRenderer(stage::factory<Indicator>());
        refresh = list->subscribe(RefreshEvent::REFRESH, [this](RefreshEvent&) {
            ++refreshes;
            if (answersAtOnce) list->refreshComplete();
        });
        stage.show(list);
    }
    void pull(double way) {  // the content follows at half speed
        stage.press({100, 50});
        for (const double part : {0.5, 1.0}) {
            stage.moveTo({100, 50 + 2 * way * part});
            stage.advance(200);
        }
    }
    double position() const { return list->dataGroup()->verticalScrollPosition(); }
    Indicator* indicator() const {
        for (auto& child : list->dataGroup()->parent()->children())
            if (auto* found = dynamic_cast<Indicator*>(child.get())) return found;
        return nullptr;
    }

    std::shared_ptr<DetailedList> list;
    base::Subscription refresh;
    int refreshes = 0;
    bool answersAtOnce = false;
};

TEST_F(PullDownRefreshTest, ShortPullsRefreshNothing) {
    pull(30);
    ASSERT_NE(indicator(), nullptr);
    EXPECT_EQ(indicator()->state(), RefreshItemState::PullDownToRefresh);
    EXPECT_EQ(indicator()->y(), 0);
    stage.release();
    stage.settle();
    EXPECT_EQ(indicator(), nullptr);
    EXPECT_EQ(refreshes, 0);
    EXPECT_EQ(position(), 0);
}

TEST_F(PullDownRefreshTest, ReleasingRefreshesOnceAndHoldsTheGapUntilTheAnswer) {
    pull(31);
    EXPECT_EQ(indicator()->state(), RefreshItemState::ReleaseToRefresh);
    stage.release();
    stage.settle();
    EXPECT_EQ(refreshes, 1);
    EXPECT_EQ(position(), -30);
    ASSERT_NE(indicator(), nullptr);
    list->refreshComplete();
    EXPECT_EQ(indicator(), nullptr);
    stage.settle();
    EXPECT_EQ(position(), 0);
    list->refreshComplete();
}

TEST_F(PullDownRefreshTest, AnAnswerAtOnceClosesTheGap) {
    answersAtOnce = true;
    pull(50);
    stage.release();
    stage.settle();
    EXPECT_EQ(refreshes, 1);
    EXPECT_EQ(position(), 0);
    EXPECT_EQ(indicator(), nullptr);
}

// As the calendar does, which shows its next event.
TEST_F(PullDownRefreshTest, ARowThatTheAnswerScrollsToStaysInView) {
    makeList(50);  // which adds its rows to this list, too
    for (const bool whileThrown : {true, false}) {
        SCOPED_TRACE(whileThrown);
        list->dataGroup()->setVerticalScrollPosition(0);
        pull(31);
        stage.release();
        if (whileThrown) list->dataGroup()->setVerticalScrollPosition(40);
        stage.settle();
        list->refreshComplete();
        if (!whileThrown) list->dataGroup()->setVerticalScrollPosition(40);
        stage.settle();
        EXPECT_EQ(position(), 40);
    }
}

TEST_F(PullDownRefreshTest, ASwipeRightAfterThePullStillEndsAtTheNewRows) {
    makeList(50);  // which adds its rows to this list, too
    pull(50);
    stage.release();
    stage.advance(50);
    stage.press({100, 190});
    stage.moveTo({100, 10});
    stage.release();
    stage.settle();
    list->refreshComplete();
    stage.settle();
    EXPECT_EQ(position(), 0);
}

}  // namespace
}  // namespace ui
