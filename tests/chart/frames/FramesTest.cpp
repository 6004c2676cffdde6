#include <gtest/gtest.h>

#include <cmath>
#include <utility>

#include "base/Context.h"
#include "base/Subscriptions.h"
#include "chart/Plot.h"

namespace chart {
namespace {

using Window = std::pair<int, int>;

Window windowOf(const Plot& plot) { return {plot.xframe->first(), plot.xframe->last()}; }

class Frames : public testing::Test {
    base::Context mContext;
};

TEST_F(Frames, TheWindowHoldsWholeBarsPerCell) {
    const struct {
        int bars;
        bool extendable;
        Window start;
        void (*change)(XFrame&);
        Window expected;
    } cases[] = {
        {500, true, {0, 100}, [](XFrame& frame) { frame.scaleCustom(5, 100); }, {10, 100}},
        {500, true, {0, 100}, [](XFrame& frame) { frame.scaleCustom(-5, 100); }, {-10, 100}},
        {50, true, {0, 50}, [](XFrame& frame) { frame.scaleCustom(0, 60); }, {10, 60}},
        {300, true, {200, 250}, [](XFrame& frame) { frame.shift(1000); }, {298, 348}},
        {300, false, {200, 250}, [](XFrame& frame) { frame.shift(1000); }, {251, 301}},
        {300, false, {200, 250}, [](XFrame& frame) { frame.shift(-1000); }, {-1, 49}},
        {300, true, {280, 330}, [](XFrame& frame) { frame.scale(0.5); }, {285, 305}},
        {300, true, {260, 310}, [](XFrame& frame) { frame.scale(0.5); }, {281, 301}},
        {300, true, {0, 50}, [](XFrame& frame) { frame.scale(2); }, {-50, 50}},
        {300, false, {0, 50}, [](XFrame& frame) { frame.scale(2); }, {-1, 99}},
        {300, true, {100, 150}, [](XFrame& frame) { frame.scale(1); }, {100, 150}},
    };
    for (const auto& each : cases) {
        Plot plot(each.bars);
        plot.xframe->scaleCustom(each.start.first, each.start.second);
        ASSERT_EQ(windowOf(plot), each.start);
        plot.xframe->setHistoryExtendable(each.extendable);
        each.change(*plot.xframe);
        EXPECT_EQ(windowOf(plot), each.expected) << "case " << &each - cases;
    }
}

TEST_F(Frames, TheViewSurvivesAChangeOfWidth) {
    Plot plot(500);
    plot.xframe->scaleCustom(400, 480);
    plot.converter.setWidth(600);
    EXPECT_EQ(windowOf(plot), Window(401, 480));
    plot.converter.setWidth(1150);
    EXPECT_EQ(windowOf(plot), Window(400, 480));
    plot.converter.setWidth(0);
    EXPECT_EQ(windowOf(plot), Window(480, 480));
    plot.converter.setWidth(1150);
    EXPECT_EQ(windowOf(plot), Window(470, 480));
}

TEST_F(Frames, AZoomIsReportedBeforeTheChange) {
    Plot plot(500);
    std::string heard;
    base::Subscriptions subscriptions;
    subscriptions += plot.xframe->subscribe(FrameEvent::SCALED, [&](FrameEvent& event) {
        heard += "scaled " + std::to_string(*event.Tag) + " " + std::to_string(*event.Tag2) + ", ";
    });
    subscriptions += plot.xframe->subscribe(FrameEvent::CHANGE, [&](FrameEvent&) { heard += "changed, "; });
    plot.xframe->scale(0.25);
    plot.xframe->shift(0);
    plot.xframe->shift(-1);
    EXPECT_EQ(heard, "scaled 0 125, changed, changed, ");
}

TEST_F(Frames, NoSizeHistoryOrFactorBreaksTheWindow) {
    for (const int bars : {0, 1, 500}) {
        for (const Plot::Options size : {Plot::Options{}, {0, 0, 115}, {1, 1, 0}, {640, 500, -3}, {3, 3, 100000}}) {
            Plot plot(bars, size);
            for (const double factor : {1e300, 0.0, std::nan(""), -1.0, 2.0}) {
                plot.converter.xscale(factor);
                plot.converter.yscale(factor);
                plot.xframe->shift(std::numeric_limits<int>::min());
                plot.converter.fromScreenX2(1e300);
                EXPECT_GE(plot.xframe->barsPerCell(), 1);
                if (size.width > 0) {
                    EXPECT_GT(plot.xframe->length(), 0);
                }
                EXPECT_EQ(plot.yframe->length(), 100);
            }
        }
    }
}

TEST_F(Frames, ThePriceRangeStaysNearTheData) {
    const struct {
        bool autoscale;
        double min, max, expectedMin, expectedMax;
    } cases[] = {
        {false, 1.3, 1.3006, 1.3, 1.3006}, {false, 1.3, 1.3004, 1.29, 1.32}, {false, 1.0, 1.55, 1.0, 1.55},
        {false, 1.0, 1.56, 1.29, 1.32},    {false, 1.31, 1.30, 1.29, 1.32},  {true, 1.3, 1.33, 1.29, 1.33},
        {true, 1.28, 1.305, 1.28, 1.32},
    };
    for (const auto& each : cases) {
        YFrame frame(1.29, 1.32, 0.0001);
        frame.setStep(5);
        frame.setCellSize(115);
        frame.setHeight(460);
        frame.setAutoscale(each.autoscale);
        frame.onStartScale(1.3, 1.31);
        frame.scaleCustom(each.min, each.max);
        EXPECT_EQ(std::pair(frame.min(), frame.max()), std::pair(each.expectedMin, each.expectedMax))
            << &each - cases;
    }
}

TEST_F(Frames, NoRangeIsAcceptedWithoutDataButAFlatPriceGetsOne) {
    Plot empty(0);
    empty.yframe->scaleCustom(0, 200);
    empty.converter.onStartYScale(*empty.history);
    empty.yframe->scaleCustom(0, 200);
    EXPECT_EQ(empty.yframe->max(), 100);

    empty.yframe->onStartScale(1.1, 1.1);
    empty.yframe->scaleCustom(1.0999, 1.1001);
    EXPECT_EQ(empty.yframe->max(), 1.1001);
}

TEST_F(Frames, TheLastSlotEndsAtTheRightEdge) {
    Plot plot(500);
    plot.xframe->scaleCustom(0, 100);
    EXPECT_EQ(plot.converter.toScreenX(0), 5.75);
    EXPECT_EQ(plot.converter.toScreenX(99.5), 1150);
    EXPECT_EQ(plot.converter.fromScreenX(5), 0);
    EXPECT_EQ(plot.converter.fromScreenX(6), 1);
    EXPECT_EQ(plot.converter.getBarWidth(), 11);

    Plot cut(500, {.width = 1000});
    cut.xframe->scaleCustom(0, 87);
    EXPECT_EQ(cut.xframe->length(), 87);
    EXPECT_NEAR(cut.converter.toScreenX(-0.5), -0.5, 1e-9);
}

TEST_F(Frames, TheTimeAtAPointIsThatOfTheBarDrawnThere) {
    for (const int width : {1150, 1000, 333}) {
        Plot plot(500, {.width = width});
        plot.xframe->scaleCustom(200, 300);
        for (int bar = plot.xframe->first(); bar < plot.xframe->last(); ++bar) {
            for (const double within : {-0.49, 0.0, 0.49})
                ASSERT_EQ(plot.converter.fromScreenX2(plot.converter.toScreenX(bar + within)),
                          plot.history->getDate(bar));
        }
    }
}

TEST_F(Frames, PricesFillTheHeightDownToTheLastWholeUnit) {
    for (const auto& [height, bottom] : {std::pair(460, 460.0), {472, 471.5}}) {
        Plot plot(10, {.height = height});
        plot.yframe->setUnit(0.0001);
        plot.yframe->setStep(5);
        plot.showPrices(1.3, 1.3105);
        EXPECT_EQ(plot.yframe->pipsPerCell(), 30);
        EXPECT_EQ(plot.converter.toScreenY(1.3105), 0);
        EXPECT_NEAR(plot.converter.toScreenY(1.3), bottom, 1e-9);
        EXPECT_NEAR(plot.converter.fromScreenY(bottom), 1.3, 1e-12);
    }
}

TEST_F(Frames, OnlyOneConverterZoomsTheSharedWindow) {
    Plot plot(500);
    GridManager other(plot.history, plot.xframe, std::make_shared<YFrame>(0, 100));
    other.setCanModifyXFrame(false);
    other.setCellSize(115);
    other.setWidth(1150);
    other.xscale(0.5);
    EXPECT_EQ(plot.xframe->length(), 500);
    plot.converter.xscale(0.5);
    EXPECT_EQ(other.xlength(), 250);
    EXPECT_EQ(other.toScreenX(400), plot.converter.toScreenX(400));
}

}  // namespace
}  // namespace chart
