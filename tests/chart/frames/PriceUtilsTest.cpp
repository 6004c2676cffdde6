/*
 * Checks the mapping between bar numbers and dates, and the choice of the history that a price
 * source stands for. The date tests work on 100 one-minute bars and step outside them, where a
 * date has to be computed from the bar length. The source tests compare pointers where the same
 * history must come back, and the latest price where a derived history is made. The last test
 * resolves stored output and group ids against real indicator instances.
 */
#include "chart/frames/PriceUtils.h"

#include <gtest/gtest.h>

#include "base/Context.h"
#include "chart/ChartFixture.h"
#include "indicators/outputs/IndicatorOutput.h"
#include "prices/fakes/SampleBars.h"

namespace chart {
namespace {

using namespace std::chrono_literals;
namespace sample = prices::sample;

class PriceUtilsTest : public testing::Test {
    base::Context mContext;

protected:
    // Members are built in order of declaration, so the context above exists before these bars and
    // is destroyed after them.
    std::shared_ptr<prices::HistoryBarPrice> minutes = sample::barHistory(sample::randomBars(100));
};

TEST_F(PriceUtilsTest, ExtrapolatesBeyondBothEnds) {
    const auto first = minutes->getDate(0), last = minutes->getDate(99);
    EXPECT_EQ(PriceUtils::getPeriod(*minutes, last + 30s), 99);
    // The last bar covers its own minute, so 30 s later is still bar 99 and 90 s later is bar 100.
    // Before the first bar the count rounds down, which makes 30 s earlier bar -1 rather than 0.
    EXPECT_EQ(PriceUtils::getPeriod(*minutes, last + 90s), 100);
    EXPECT_EQ(PriceUtils::getPeriod(*minutes, first - 30s), -1);
    EXPECT_EQ(PriceUtils::getPeriod(*minutes, first - 90s), -2);
    EXPECT_EQ(PriceUtils::getDate(*minutes, 105), last + 6min);
    EXPECT_EQ(PriceUtils::getDate(*minutes, -3), first - 3min);
    EXPECT_EQ(PriceUtils::getPeriod(*sample::barHistory({}), first), -1);
}

TEST_F(PriceUtilsTest, ADrawingStaysOnItsBarWhereverThatIs) {
    const prices::Period month{1, prices::PeriodUnit::MONTH};
    for (const auto& history : {minutes, sample::barHistory(sample::randomBars(13, {.period = month}), month),
                                sample::barHistory(sample::randomBars(1, {.period = month}), month)}) {
        // Going from bar to date and back must return the same number on both sides of the data.
        // Months differ in length, and a history of one bar has no neighbour to take a distance
        // from.
        for (int bar = -20; bar < 120; ++bar)
            ASSERT_EQ(PriceUtils::getPeriod(*history, PriceUtils::getDate(*history, bar)), bar);
    }
}

TEST_F(PriceUtilsTest, APeriodWithoutDataCountsBackFromTheNearestOne) {
    indicators::IndicatorOutput output(minutes, {});
    // The output needs its periods before a value can be set. Period 10 is then the one with data,
    // so period 7 lies three durations before its date.
    output.growUp(100);
    output.setTick(10, 1);
    EXPECT_EQ(PriceUtils::getDate(output, 7),
              minutes->getDate(10) - 3 * std::chrono::milliseconds(output.getGrouping().duration()));
}

TEST_F(PriceUtilsTest, ChoosesThePriceSource) {
    using prices::HistoryInfo;
    EXPECT_EQ(PriceUtils::convertHistory(minutes, HistoryInfo::BAR), minutes);
    EXPECT_EQ(PriceUtils::getLatestPrice(*PriceUtils::convertHistory(minutes, HistoryInfo::HIGH)),
              minutes->getHigh(99));
    EXPECT_EQ(PriceUtils::getLatestPrice(*PriceUtils::convertHistory(minutes, HistoryInfo::VOLUME)),
              minutes->getVolume(99));
    EXPECT_EQ(PriceUtils::getLatestPrice(*PriceUtils::convertHistory(minutes, HistoryInfo::TICK)),
              minutes->getClose(99));
    EXPECT_EQ(PriceUtils::convertHistory(minutes, {prices::HistorySourceType::INDIOUTPUT, "MVA"}), nullptr);

    const auto ticks = sample::tickHistory(sample::randomBars(5));
    // A tick history has no highs to pick out, so the request returns the history itself.
    EXPECT_EQ(PriceUtils::convertHistory(ticks, HistoryInfo::HIGH), ticks);
    ticks->setPriceType(prices::PriceType::BOTH);
    EXPECT_EQ(PriceUtils::convertHistory(ticks, HistoryInfo::TICK), ticks->bidHistory());
    // With both price types switched on, the bid counts as the latest price.
    EXPECT_EQ(PriceUtils::getLatestPrice(*ticks), ticks->bidHistory()->getTick(4));
    EXPECT_EQ(PriceUtils::getLatestPrice(*sample::barHistory({})), 0);
}

using IndicatorSources = ChartFixture;

TEST_F(IndicatorSources, AreFoundByTheirStoredIds) {
    using enum prices::HistorySourceType;
    load();
    const auto macd = addIndicator("MACD")->instance(), candles = addIndicator("HA")->instance();
    EXPECT_EQ(PriceUtils::lookupOutputHistory(*macd, INDIOUTPUT, macd->getOutput(1)->getID()), macd->getOutput(1));
    EXPECT_EQ(PriceUtils::lookupOutputHistory(*macd, INDIOUTPUT, "unknown"), nullptr);

    const auto& groupId = candles->groups().at(0)->id();
    const auto group = PriceUtils::lookupOutputHistory(*candles, INDIGROUP, groupId);
    // The bare group id yields a bar history, while the suffix picks one price out of it. A single
    // price has equal minimum and maximum, hence the comparison with the group's maximum.
    const auto highs = PriceUtils::lookupOutputHistory(*candles, INDIGROUP, groupId + ".high");
    ASSERT_TRUE(group && highs);
    EXPECT_EQ(group->getType(), prices::HistoryType::BAR);
    EXPECT_EQ(highs->getMinimum(100), group->getMaximum(100));
    EXPECT_EQ(PriceUtils::lookupOutputHistory(*candles, PRICE, groupId), nullptr);
}

}  // namespace
}  // namespace chart
