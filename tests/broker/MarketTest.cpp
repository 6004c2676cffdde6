#include "broker/Market.h"

#include <gtest/gtest.h>

#include <cmath>

#include "base/fakes/SimulatedLoop.h"
#include "broker/PriceHistory.h"

namespace {

using namespace std::chrono_literals;
using broker::Period;
using Unit = Period::Unit;

TEST(BrokerMarket, TwoRunsOfOneSeedAreEqualAndCrossesAgree) {
    base::SimulatedLoop first(7), second(7), other(8);
    broker::Market a(first), b(second), c(other);
    for (auto loop : {&first, &second, &other}) loop->advance(10min);
    int same = 0;
    for (auto& instrument : broker::instruments()) {
        auto& quote = a.quote(instrument.offerId);
        EXPECT_EQ(quote.bid, b.quote(instrument.offerId).bid);
        EXPECT_LT(quote.bid, quote.ask);
        EXPECT_LE(quote.low, quote.bid);
        EXPECT_GE(quote.high, quote.ask);
        same += quote.bid == c.quote(instrument.offerId).bid;
    }
    EXPECT_LT(same, 10);
    auto middle = [&](const char* symbol) {
        auto& quote = a.quote(broker::findInstrument(symbol)->offerId);
        return (quote.bid + quote.ask) / 2;
    };
    EXPECT_NEAR(middle("EUR/USD") * middle("USD/JPY"), middle("EUR/JPY"), 0.01);
    EXPECT_GT(std::abs(middle("EUR/USD") - 1.0842), 0.00003) << "ten minutes passed and nothing moved";
    EXPECT_NEAR(middle("EUR/USD"), 1.0842, 0.02);
}

TEST(BrokerMarket, HistoriesAreWhatTheMarketHasDone) {
    base::SimulatedLoop loop(3);
    broker::Market market(loop);
    const broker::PriceHistory history(loop, market);
    const auto begin = loop.wallClock();
    std::vector<double> rates;
    for (int i = 0; i < 5; ++i) {
        loop.advance(60s);
        rates.push_back(market.quote(1).bid);
    }
    const auto minutes = history.candles(1, {Unit::minute, 1}, begin, {}, 100);
    ASSERT_EQ(minutes.size(), 6u);
    for (std::size_t i = 0; i < 5; ++i) EXPECT_NEAR(minutes[i].close, rates[i], 0.0002);
    EXPECT_EQ(minutes.back().close, market.quote(1).bid);

    for (const Period period : {Period{Unit::tick}, Period{Unit::minute, 15}, Period{Unit::hour, 4},
                                Period{Unit::day}, Period{Unit::week}, Period{Unit::month}}) {
        const auto candles = history.candles(1, period, {}, {}, 300);
        ASSERT_EQ(candles.size(), 300u);
        for (std::size_t i = 0; i < candles.size(); ++i) {
            auto& candle = candles[i];
            EXPECT_TRUE(candle.low <= std::min(candle.open, candle.close) &&
                        candle.high >= std::max(candle.open, candle.close));
            EXPECT_GT(candle.low, 0.5);
            if (i > 0) EXPECT_EQ(candle.open, candles[i - 1].close);
        }
        // Asked again for a part of it, it says the same.
        const auto part = history.candles(1, period, {}, candles[200].time, 10);
        EXPECT_EQ(part.back().time, candles[200].time);
        EXPECT_EQ(part.back().high, candles[200].high);
    }
}

TEST(BrokerMarket, PeriodsBeginWithTheTradingDay) {
    const base::Instant monday{std::chrono::sys_days(std::chrono::year(2026) / 1 / 5) + 12h};
    for (auto& [period, hoursBack] :
         {std::pair(Period{Unit::hour, 4}, 2), std::pair(Period{Unit::day}, 14), std::pair(Period{Unit::week}, 62),
          std::pair(Period{Unit::month}, 4 * 24 + 14)})
        EXPECT_EQ(broker::beginOfPeriod(monday, period), monday - hoursBack * 1h);
}

}  // namespace
