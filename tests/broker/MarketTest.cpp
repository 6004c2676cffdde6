/*
 * Lets three simulated markets run for ten minutes and compares their quotes: equal seeds must
 * give equal bids, another seed few equal ones, and a cross rate must match the product of its two
 * parts.
 */
#include "broker/Market.h"

#include <gtest/gtest.h>

#include <cmath>

#include "base/fakes/SimulatedLoop.h"
#include "broker/Market.h"

namespace {

using namespace std::chrono_literals;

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
        // Counts bids that seeds 7 and 8 share by chance; a few may.
        same += quote.bid == c.quote(instrument.offerId).bid;
    }
    EXPECT_LT(same, 10);
    auto middle = [&](const char* symbol) {
        auto& quote = a.quote(broker::findInstrument(symbol)->offerId);
        return (quote.bid + quote.ask) / 2;
    };
    EXPECT_NEAR(middle("EUR/USD") * middle("USD/JPY"), middle("EUR/JPY"), 0.01);
    // The middle has to move by over 0.00003 but stay within 0.02.
    EXPECT_GT(std::abs(middle("EUR/USD") - 1.0842), 0.00003) << "ten minutes passed and nothing moved";
    EXPECT_NEAR(middle("EUR/USD"), 1.0842, 0.02);
}

}  // namespace
