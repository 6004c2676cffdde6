/*
 * Checks the adapters that lay a second history over the periods of the main one. Bars are matched
 * by equal date and may stay empty, while ticks take the next tick of the second history. Callers
 * keep using the main history's indices in both cases.
 */
#include "chart/overlay/HistoryAdapters.h"

#include <gtest/gtest.h>

#include "base/Context.h"
#include "prices/fakes/SampleBars.h"

namespace chart {
namespace {

using namespace prices;

struct HistoryAdapter : testing::Test {
    base::Context context;
};

TEST_F(HistoryAdapter, ABarHasAValueOnlyWhereTheSecondHistoryHasTheSameDate) {
    auto bars = sample::barsOf({{1, 1, 1, 1}, {2, 2, 2, 2}, {3, 3, 3, 3}, {4, 4, 4, 4}, {5, 5, 5, 5}});
    const auto main = sample::barHistory(bars);
    const auto second = sample::barHistory({bars[1], bars[3]});
    const BarHistoryAdapter adapter(main, second);

    const double closes[]{0, 2, 0, 4, 0};
    // The last two steps go backwards, so a lookup that merely moves forward would fail.
    for (const int bar : {0, 1, 2, 3, 4, 3, 1}) {
        EXPECT_EQ(adapter.getClose(bar), closes[bar]) << bar;
        EXPECT_EQ(adapter.hasData(bar), closes[bar] != 0) << bar;
    }
    // Bar 2 lies between the second history's bars 0 and 1; without an exact match the later one
    // is returned.
    EXPECT_EQ(adapter.convertPeriod(2, false), 1);
    EXPECT_EQ(adapter.getIntervalMinimum(0, 5), 2);
    EXPECT_EQ(adapter.getIntervalMaximum(0, 5), 4) << "the last matched bar counts";
    EXPECT_EQ(adapter.getIntervalMaximum(0, 3), 2);
    // The end is exclusive, so bar 2 stands alone here, and an interval without data has its
    // minimum above its maximum.
    EXPECT_GT(adapter.getIntervalMinimum(2, 3), adapter.getIntervalMaximum(2, 3));

    // Ten bars in front move the match of bar 3 from index 1 to 11, so earlier matches must not be
    // reused.
    sample::prependBars(*second, 10);
    EXPECT_EQ(adapter.getClose(3), 4);
    EXPECT_EQ(adapter.convertPeriod(3), 11);
}

TEST_F(HistoryAdapter, ATickTakesTheNextTickOfTheSecondHistory) {
    const auto ticks = sample::barsOfCloses({1, 2, 3, 4, 5});
    const auto main = sample::tickHistory(ticks), second = sample::tickHistory({ticks[1], ticks[3]});
    const OverlayPriceHistoryTableAdapter table(main, *second, PriceType::BID);

    // After the last tick at index 3 the value 4 is carried on.
    const double expected[]{2, 2, 4, 4, 4};
    for (int i = 0; i < 5; ++i) {
        EXPECT_EQ(table.getTick(i), expected[i]) << i;
        EXPECT_DOUBLE_EQ(table.askHistory()->getTick(i), expected[i] + sample::spread) << i;
    }
    EXPECT_EQ(HistoryAdapterRegistry::getAdapter(main, second), nullptr);
}

}  // namespace
}  // namespace chart
