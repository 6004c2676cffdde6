/*
 * Checks how closed trades reckon their pips and which of them the table keeps. Rows arrive
 * through the fixture's putClosed, and their figures are updated when the account or the trade
 * changes. The history limit is applied when a trade arrives and when the limit is set, while a
 * new subscription counts from the end of the batch.
 */
#include "model/order/ClosedPositionsTable.h"

#include "model/order/TradingFixture.h"

namespace model {

class ClosedPositionsTableTest : public TradingFixture {
protected:
    // Joins the tickets in table order; with one letter each, "abce" reads as four trades.
    std::string tickets() {
        std::string text;
        for (auto& row : table<ClosedPositionsTable>().rows().all()) text += row->getString("tradeId");
        return text;
    }
};

// A trade that was closed while its instrument couldn't be traded once showed no pips for good.
TEST_F(ClosedPositionsTableTest, reckonsPipsWhateverTheMarketDoes) {
    auto offer = add("EUR/USD", 1.1, 1.1002);
    offer->setBuyTradable(false);
    auto position = putClosed({{"offerId", offer->offerId()},
                               {"accountId", "A"},
                               {"sellBuy", "B"},
                               {"lot", 10000},
                               {"open", 1.1},
                               {"close", 1.1025},
                               {"grossPL", 3.0}});
    EXPECT_EQ(position->pl(), 0);  // the account tells the unit size
    // The account comes after the trade and must revise it: (1.1025 - 1.1) / 0.0001 = 25 pips for
    // a lot, times 10000 / 1000 lots = 250. The money stays at the 3 that was sent.
    putAccount({{"accountId", "A"}, {"baseUnitSize", 1000}});
    EXPECT_EQ(position->lotPL(), 25);
    EXPECT_EQ(position->visiblePL(), 250);
    EXPECT_EQ(position->grossPL(), 3);
    change(position, {{"close", 1.1026}});
    EXPECT_EQ(position->pl(), 260);
    model.calculationSettings().setPLMode(PLMode::Lot);
    EXPECT_EQ(position->visiblePL(), 26);
}

TEST_F(ClosedPositionsTableTest, keepsTheNewestTradesOfSubscribedInstruments) {
    auto followed = add("EUR/USD");
    auto other = add("USD/JPY");
    other->setSubscribed(false);
    auto close = [&](const char* ticket, const OfferRef& offer, int minute) {
        auto time = minute < 0 ? base::Value() : base::Value(base::CivilTime::of(2026, 3, 4, 10, minute));
        return putClosed({{"tradeId", ticket}, {"offerId", offer->offerId()}, {"closeTime", time}});
    };
    model.calculationSettings().setHistorySize(3);
    close("a", other, 0);
    close("b", followed, 5);
    close("c", followed, 5);
    // A trade without a closing time counts as the oldest and is dropped first. The "a" of the
    // unsubscribed instrument stays and takes none of the three places.
    close("d", followed, -1);
    close("e", followed, 7);
    EXPECT_EQ(tickets(), "abce");
    close("f", followed, 1);  // older than all that are there
    EXPECT_EQ(tickets(), "abce");
    model.calculationSettings().setHistorySize(2);
    // "b" and "c" closed in the same minute, and the one that came first goes.
    EXPECT_EQ(tickets(), "ace");
    EXPECT_EQ(followed->closedTrades().length(), 2u);
    other->setSubscribed(true);
    // Now "a" counts too, and as the oldest of three it has to leave.
    model.onAfterServerUpdate();
    EXPECT_EQ(tickets(), "ce");
}

}  // namespace model
