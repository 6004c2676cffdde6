// The broker's candles: all periods agree with each other and with what the market has quoted.
#include <gtest/gtest.h>

#include <algorithm>
#include <utility>

#include "base/fakes/SimulatedLoop.h"
#include "broker/PriceHistory.h"

namespace {

using namespace std::chrono_literals;
using broker::Candle;
using broker::Period;
using Unit = Period::Unit;

base::Instant utcDay(int year, unsigned month, unsigned day) {
    return std::chrono::sys_days(std::chrono::year(year) / month / day);
}

// Members are built in this order because the market needs the loop and the history needs both.
// The constructor's body runs after that, so the three minutes pass with the market attached, and
// the live price is three minutes past the start.
struct RunningMarket {
    explicit RunningMarket(base::Instant start) : loop(3, start) { loop.advance(3min); }

    base::SimulatedLoop loop;
    broker::Market market{loop};
    const broker::PriceHistory history{loop, market};
};

// Folds candles into longer ones. Each is compared with the last sum alone, so the input has to be
// in order of time. The first candle of a period starts its sum, with the time moved to the
// beginning of the period, and later ones are appended.
std::vector<Candle> summedUp(const std::vector<Candle>& candles, Period period) {
    std::vector<Candle> sums;
    for (auto candle : candles) {
        candle.time = broker::beginOfPeriod(candle.time, period);
        if (!sums.empty() && sums.back().time == candle.time)
            sums.back().append(candle);
        else
            sums.push_back(candle);
    }
    return sums;
}

TEST(BrokerHistory, LongerCandlesAreTheSumOfShorterOnes) {
    // A Tuesday, two days after the clocks have changed in New York.
    const RunningMarket running(utcDay(2026, 3, 10) + 9h + 17min + 20s);
    const struct {
        Period shorter, longer;
        std::size_t count;
    } pairs[]{{{Unit::minute, 1}, {Unit::minute, 15}, 200},
              {{Unit::minute, 1}, {Unit::hour, 1}, 80},
              {{Unit::hour, 1}, {Unit::hour, 8}, 30},
              {{Unit::hour, 1}, {Unit::day}, 30},
              {{Unit::day}, {Unit::week}, 20},
              {{Unit::day}, {Unit::month}, 14}};

    for (const int offerId : {1, 2, 36, 39}) {
        for (const auto& [shorter, longer, count] : pairs) {
            const auto whole = running.history.candles(offerId, longer, {}, {}, count);
            ASSERT_EQ(whole.size(), count);
            // Starting at the first long candle's time leaves none of the long ones cut off. The
            // limit is far above the need: 200 candles of 15 minutes take at most 3,000 of one
            // minute.
            const auto parts = running.history.candles(offerId, shorter, whole.front().time, {}, 100'000);
            EXPECT_TRUE(summedUp(parts, longer) == whole) << "offer " << offerId << ", " << count << " candles";
        }
    }
}

TEST(BrokerHistory, CandlesJoinUpAndEndAtTheLivePrice) {
    for (const auto start : {utcDay(2026, 1, 5) + 12h, utcDay(2026, 1, 10) + 12h}) {  // Monday, Saturday
        const RunningMarket running(start);
        for (const Period period : {Period{Unit::minute, 1}, Period{Unit::hour, 4}, Period{Unit::day},
                                    Period{Unit::week}, Period{Unit::month}}) {
            const auto candles = running.history.candles(1, period, {}, {}, 300);
            ASSERT_EQ(candles.size(), 300u);
            EXPECT_EQ(candles.back().close, running.market.quote(1).bid);
            // previousClose starts as the first open, so the first comparison holds by itself;
            // exchange then hands out the old close and keeps the new one.
            for (double previousClose = candles.front().open; const auto& candle : candles) {
                ASSERT_EQ(candle.open, std::exchange(previousClose, candle.close));
                ASSERT_LE(candle.low, std::min(candle.open, candle.close));
                ASSERT_GE(candle.high, std::max(candle.open, candle.close));
                ASSERT_GT(candle.low, 0.5);
                ASSERT_GT(candle.volume, 0);
            }
            // These are candles 191 to 200. The end time is inclusive, so the one that begins at
            // it is the last of the ten.
            const std::vector expected(candles.begin() + 191, candles.begin() + 201);
            EXPECT_TRUE(running.history.candles(1, period, {}, candles[200].time, 10) == expected);
        }
    }
}

TEST(BrokerHistory, TheLastHourBeforeTheStartIsAsLivelyAsAnyOther) {
    for (int quarter = 0; quarter < 96; ++quarter) {  // also soon after a trading day has begun
        const RunningMarket running(utcDay(2026, 1, 6) + quarter * 15min);
        const auto minutes = running.history.candles(1, {Unit::minute, 1}, {}, {}, 60);
        // Flat is a minute that moves less than a quarter of 0.0001; a third of the hour may be
        // so.
        const auto isFlat = [](const Candle& minute) { return minute.high - minute.low < 0.000025; };
        EXPECT_LE(std::ranges::count_if(minutes, isFlat), 20) << quarter;
    }
}

TEST(BrokerHistory, TheWeekendIsEmptyAndEndsAnHourEarlierInSummer) {
    const RunningMarket running(utcDay(2026, 3, 10));
    const auto friday = utcDay(2026, 3, 6), sunday = utcDay(2026, 3, 8);
    const auto minutes = running.history.candles(1, {Unit::minute, 1}, friday + 21h + 59min, sunday + 21h, 10'000);
    // Friday's trading ends at 22:00 and leaves the minute of 21:59; Sunday's begins at 21:00,
    // after the change of the clocks. Between them there is nothing.
    ASSERT_EQ(minutes.size(), 2u);
    EXPECT_EQ(minutes.back().time, sunday + 21h);
    EXPECT_EQ(broker::endOfTradingDayText(friday), "22:00:00");
    EXPECT_EQ(broker::endOfTradingDayText(sunday), "21:00:00");
}

TEST(BrokerHistory, TicksAreTheQuotesAndASetRateDoesNotRewriteThePast) {
    RunningMarket running(utcDay(2026, 1, 5) + 12h);
    const auto before = running.history.candles(1, {Unit::tick}, {}, {}, 1000);
    running.loop.advance(50ms);
    running.market.setMiddle(1, 1.3);

    // One more than before, for the tick that setMiddle adds; without it the rest must equal the
    // first answer tick by tick.
    auto after = running.history.candles(1, {Unit::tick}, {}, {}, 1001);
    EXPECT_EQ(after.back().time, running.loop.wallClock());
    EXPECT_EQ(after.back().close, running.market.quote(1).bid);
    after.pop_back();
    EXPECT_TRUE(after == before);
}

TEST(BrokerHistory, TodaysCandleHasTheHighAndLowOfTheQuote) {
    const auto tuesday = utcDay(2026, 1, 6), saturday = utcDay(2026, 1, 10);
    for (const auto start : {tuesday + 14h + 10min, tuesday + 21h + 58min, saturday + 12h}) {
        RunningMarket running(start);
        running.loop.advance(3min);  // the second day has begun while the market was running
        for (const auto& quote : running.market.quotes()) {
            const auto today = running.history.candles(quote.offerId, {Unit::day}, {}, {}, 1).at(0);
            EXPECT_DOUBLE_EQ(today.low, quote.low);
            // Candles hold bids, but the quote's high is an ask, hence the spread.
            EXPECT_DOUBLE_EQ(today.high + today.spread, quote.high);
        }
    }
}

TEST(BrokerHistory, PeriodsBeginWithTheTradingDay) {
    const auto monday = utcDay(2026, 1, 5) + 12h;
    // The trading day begins at 22:00 in January. Counted from there, blocks of four hours begin
    // at 22:00, 2:00, 6:00 and 10:00, the last two hours before noon. The month begins on 31
    // December at 22:00, which is 4 * 24 + 14 = 110 hours back.
    for (auto& [period, hoursBack] :
         {std::pair(Period{Unit::hour, 4}, 2), std::pair(Period{Unit::day}, 14), std::pair(Period{Unit::week}, 62),
          std::pair(Period{Unit::month}, 4 * 24 + 14)})
        EXPECT_EQ(broker::beginOfPeriod(monday, period), monday - hoursBack * 1h);
}

}  // namespace
