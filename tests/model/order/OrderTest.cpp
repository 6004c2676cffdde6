/*
 * Checks how one order turns its raw fields into a kind, a status text and a rate that may trail
 * the market. The tests put an order with chosen fields into its table, then change it, tick its
 * offer or remove the offer, and read back the computed values. The trailing tests mostly pair a
 * rate of 1.09 with a trailing rate of 1.1, so the order keeps 0.01 away from the price it
 * follows.
 */
#include "model/order/Order.h"

#include "model/order/TradingFixture.h"

namespace model {

class OrderTest : public TradingFixture {};

TEST_F(OrderTest, tellsItsKind) {
    // The direction and the sign of the market side decide together: B with 1 and S with -1 are
    // stops, the opposite pairs are limits, and 0 is neither. Stage O makes a stop or limit an
    // entry order and turns S into SE. The same status text can come from different codes, as
    // Executing does from an empty code and from W.
    const struct {
        const char *side, *stage, *status, *fixType;
        int marketSide;
        const char *type, *statusText;
        bool isStop, isLimit, isEntry;
    } cases[] = {
        {"B", "O", "N", "", 1, "SE", "Waiting", true, false, true},
        {"B", "C", "S", "", 1, "S", "Canceled", true, false, false},
        {"S", "C", "", "", 1, "L", "Executing", false, true, false},
        {"S", "O", "Q", "", -1, "SE", "Equity Stop", true, false, true},
        {"B", "O", "W", "LTE", -1, "LTE", "Executing", false, true, true},
        {"B", "C", "M", "", 0, "M", "Margin Call", false, false, false},
        {"B", "C", "P", "X", 0, "C", "Pending", false, false, false},
        {"B", "", "T", "", 0, "", "Executed", false, false, false},
    };
    for (auto& expected : cases) {
        SCOPED_TRACE(std::string(expected.side) + expected.stage + expected.status);
        auto order = putOrder({{"sellBuy", expected.side},
                               {"stage", expected.stage},
                               {"statusCode", expected.status},
                               {"fixType", expected.fixType},
                               {"side", expected.marketSide}});
        EXPECT_EQ(order->getString("type"), expected.type);
        EXPECT_EQ(order->getString("status"), expected.statusText);
        EXPECT_EQ(order->isStopOrder(), expected.isStop);
        EXPECT_EQ(order->isLimitOrder(), expected.isLimit);
        EXPECT_EQ(order->isEntryOrder(), expected.isEntry);
    }
}

// An empty flag in an update leaves the old one standing, so the order stays a net quantity order.
// A peg base type of 2 is no known kind and reads as Undefined.
TEST_F(OrderTest, keepsWhatTheServerLeavesOut) {
    auto order = putOrder({{"netQuantityFlag", "Y"}, {"pegBaseType", 2}});
    change(order, {{"netQuantityFlag", ""}});
    EXPECT_TRUE(order->isNetQuantity());
    EXPECT_EQ(order->pegBaseType(), PegBaseType::Undefined);
}

// Before the first quote a trailing stop once walked to zero, or for ever.
TEST_F(OrderTest, trailsTheMarketAndNothingElse) {
    constexpr double infinity = std::numeric_limits<double>::infinity();
    // The last column is the distance in pips to the next move. In the second case the bid is 10
    // pips below the trailing rate of 1.1 and must rise past it by a tenth, which gives 10.1. With
    // a fixed step of 10 the ask has fallen 4 pips from 1.1, so 6 remain and the rate stays at
    // 1.09.
    const struct {
        const char* side;
        int marketSide, step;
        double trailingRate, bid, ask, rate, stopMove;
    } cases[] = {
        {"S", -1, 1, 1.1, 1.10035, 1.1005, 1.09035, 0.1},  // a sell stop follows the bid up
        {"S", -1, 1, 1.1, 1.0990, 1.0992, 1.09, 10.1},     // and waits when it falls
        {"B", 1, 1, 1.1, 1.0980, 1.0990, 1.089, 0.1},      // a buy stop follows the ask down
        {"B", -1, 1, 1.1, 1.1000, 1.1010, 1.091, 0.1},     // a buy limit follows it up
        {"B", 1, 10, 1.1, 1.0990, 1.0996, 1.09, 6},        // a fixed step: the server moves the order
        {"B", 1, 1, 1.1, 0, 0, 1.09, 0},                   // no quote yet
        {"S", -1, 1, 0, 1.1, 1.1002, 1.09, 0},             // never moved yet
        {"S", -1, 1, 1.1, infinity, infinity, 1.09, 0},
    };
    for (auto& expected : cases) {
        SCOPED_TRACE(testing::Message() << expected.side << expected.marketSide << " at " << expected.bid);
        auto offer = add("EUR/USD", expected.bid, expected.ask);
        auto order = putOrder({{"offerId", offer->offerId()},
                               {"sellBuy", expected.side},
                               {"side", expected.marketSide},
                               {"rate", 1.09},
                               {"trailingRate", expected.trailingRate},
                               {"trailingMinMove", expected.step}});
        // The trailed rate is a price minus a distance and seldom an exact double. The tolerance
        // is far below a tenth of a pip, so a missed move still shows.
        EXPECT_NEAR(order->rate(), expected.rate, 1e-9);
        EXPECT_NEAR(order->stopMove(), expected.stopMove, 1e-9);
    }
}

// The offer has no quote, but its markup is not zero. If the sum of both passed for a bid of
// -0.00002, the limit would jump to about 0.01 instead of staying at 1.11.
TEST_F(OrderTest, doesNotTakeTheMarkupForAQuote) {
    auto offer = add("EUR/USD");
    offer->setSellAdj(-0.00002);
    auto order = putOrder({{"offerId", offer->offerId()},
                           {"sellBuy", "S"},
                           {"side", 1},
                           {"rate", 1.11},
                           {"trailingRate", 1.1},
                           {"trailingMinMove", 1}});
    EXPECT_EQ(order->rate(), 1.11);
}

// The trailed rate is derived and must not overwrite what the server sent. The bid of 1.101 is
// 0.001 above the trailing rate, which lifts 1.09 to 1.091; without the offer there is nothing to
// follow and 1.09 comes back.
TEST_F(OrderTest, returnsToTheServersRateWithoutItsOffer) {
    auto offer = add("EUR/USD", 1.101, 1.1012);
    auto order = putOrder({{"offerId", offer->offerId()},
                           {"sellBuy", "S"},
                           {"side", -1},
                           {"rate", 1.09},
                           {"trailingRate", 1.1},
                           {"trailingMinMove", 1}});
    EXPECT_EQ(order->status(), "") << "no status was written";
    EXPECT_NEAR(order->rate(), 1.091, 1e-9);
    offers.removeRow(offer);
    // Writing even an empty code fills in the status text, which was blank until now. The rate is
    // read after this update, so the test does not promise that removing the offer resets it by
    // itself.
    change(order, {{"statusCode", ""}});
    EXPECT_EQ(order->rate(), 1.09);
    EXPECT_EQ(order->status(), "Executing");
}

// While the market is closed a tick neither moves the order nor sends a notice about its row. The
// counter starts after the order was added, so it hears nothing of the setup.
TEST_F(OrderTest, standsStillWhileTheMarketIsClosed) {
    auto offer = add("EUR/USD", 1.1, 1.1002);
    auto order = putOrder({{"offerId", offer->offerId()},
                           {"sellBuy", "S"},
                           {"side", -1},
                           {"rate", 1.09},
                           {"trailingRate", 1.1},
                           {"trailingMinMove", 1}});
    model.properties().setProperty("MARKET_OPEN", "N");
    RowCounter heard(table<OrdersTable>().rows());
    tick(offer, 1.2, 1.2002);
    EXPECT_EQ(order->rate(), 1.09);
    EXPECT_EQ(heard.heard, "");
    model.properties().setProperty("MARKET_OPEN", "Y");
    // The same prices come again, since this tick is what the order is expected to answer once the
    // market is open: 1.2 less 0.01 is 1.19.
    tick(offer, 1.2, 1.2002);
    EXPECT_NEAR(order->rate(), 1.19, 1e-9);
    // An order that is not working does not trail either and falls back to the server's rate.
    change(order, {{"workingIndicator", "N"}});
    EXPECT_EQ(order->rate(), 1.09);
}

}  // namespace model
