/*
 * Checks the profit of open positions and how it flows on into the offer's summary and the
 * account's equity. The fixture links a position to its offer and account by their ids; after that
 * a tick, a changed lot or a late pip size must reach all three. The remaining tests cover whether
 * a position can be closed, and the reading and printing of rows.
 */
#include "model/order/OpenPosition.h"

#include "base/XmlNode.h"
#include "model/order/TradingFixture.h"

namespace model {

class OpenPositionTest : public TradingFixture {
protected:
    // As a member it exists before any position is put. With a unit size of 1000, a lot of 10000
    // counts as 10 lots.
    std::shared_ptr<Account> account =
        putAccount({{"accountId", "A"}, {"balance", 1000.0}, {"baseUnitSize", 1000}});
};

TEST_F(OpenPositionTest, leavesNoTraceOfAWildQuoteInItsAccount) {
    const auto euro = add("EUR/USD", 1.1, 1.1002), pound = add("GBP/USD", 1.3, 1.3002);
    // Two positions share the euro, so one wild tick strikes the account's sum twice.
    for (const auto& offer : {euro, euro, pound}) {
        putPosition({{"offerId", offer->offerId()},
                     {"accountId", "A"},
                     {"sellBuy", "B"},
                     {"lot", 10000},
                     {"open", 1.09877}});
    }
    const double equity = account->equity();
    // A sum kept by adding differences would not recover. Near 1e19 neighbouring doubles lie about
    // 2000 apart, so the pound's change of 0.1 would be lost, and infinity minus infinity is not a
    // number.
    for (const double wild : {1.1e15, std::numeric_limits<double>::infinity(), std::nan("")}) {
        tick(euro, wild, wild);
        // The pound moves while the euro is still wild, so the account is updated in its worst
        // state.
        tick(pound, 1.30001, 1.3002);
        tick(pound, 1.3, 1.3002);
        tick(euro, 1.1, 1.1002);
        EXPECT_NEAR(account->equity(), equity, 1e-6) << wild;
    }
}

TEST_F(OpenPositionTest, reckonsPipsAndMoney) {
    // A buy is valued at the bid and a sell at the ask: (1.1 - 1.1027) / 0.0001 = -27 pips, times
    // 10 lots = -270. Yen are converted at the ask, 0.12 * 20000 / 110.62. With no pip size or no
    // quote, all figures are 0 and not infinite.
    const struct {
        const char *symbol, *contractCurrency, *side;
        double pip, bid, ask, open;
        int lots;
        double lotPL, pl, grossPL;
    } cases[] = {
        {"EUR/USD", "", "B", 0.0001, 1.1025, 1.1027, 1.1, 10000, 25, 250, 25},
        {"EUR/USD", "", "S", 0.0001, 1.1025, 1.1027, 1.1, 10000, -27, -270, -27},
        {"USD/JPY", "", "S", 0.01, 110.6, 110.62, 110.5, 20000, -12, -240, -2400 / 110.62},
        {"USD/CAD", "CAD", "B", 0.0001, 1.251, 1.2512, 1.25, 1000, -10, -10, -1},  // gains when the rate falls
        {"EUR/USD", "", "B", 0, 1.1025, 1.1027, 1.1, 10000, 0, 0, 0},              // nobody sent the pip size
        {"EUR/USD", "", "B", 0.0001, 0, 0, 1.1, 10000, 0, 0, 0},                   // no quote yet
    };
    for (auto& expected : cases) {
        SCOPED_TRACE(testing::Message() << expected.symbol << " " << expected.side << " " << expected.pip);
        auto offer = add(expected.symbol, expected.bid, expected.ask, expected.pip);
        offer->setContractCurrency(expected.contractCurrency);
        // The contract currency was set after the offer had joined the table, so the offer has to
        // be set up again before the position uses it.
        offers.initOffer(offer);
        auto position = putPosition({{"offerId", offer->offerId()},
                                     {"accountId", "A"},
                                     {"sellBuy", expected.side},
                                     {"lot", expected.lots},
                                     {"open", expected.open}});
        EXPECT_NEAR(position->lotPL(), expected.lotPL, 1e-9);
        EXPECT_NEAR(position->pl(), expected.pl, 1e-9);
        // The tolerance grows with the amount, and where 0 is expected the result must be exactly
        // 0.
        EXPECT_NEAR(position->grossPL(), expected.grossPL, 0.1 * std::abs(expected.grossPL) * 1e-6);
        EXPECT_NEAR(summary(offer)->grossPL(), expected.grossPL, 1e-6);
        EXPECT_NEAR(account->equity(), 1000 + expected.grossPL, 1e-6);
        // Leaves the account empty for the next case, which again expects 1000 plus its own
        // profit.
        table<OpenPositionsTable>().removeRow(position);
        EXPECT_EQ(account->grossPL(), 0);
    }
}

// A partial close once left profit, equity and summary at those of the larger amount.
TEST_F(OpenPositionTest, followsAPartialClose) {
    auto offer = add("EUR/USD", 1.1025, 1.1027);
    auto position = putPosition({{"tradeId", "T"},
                                 {"offerId", offer->offerId()},
                                 {"accountId", "A"},
                                 {"sellBuy", "B"},
                                 {"lot", 10000},
                                 {"open", 1.1},
                                 {"com", 2.0}});
    // The profit shrinks with the lot, from 25 to 0.0025 * 4000 = 10. The commission of 5 replaces
    // the 2 and lowers the net profit, 10 - 5 = 5, but not the equity.
    change(position, {{"lot", 4000}, {"com", 5.0}});
    EXPECT_NEAR(position->grossPL(), 10, 1e-9);
    EXPECT_NEAR(account->equity(), 1010, 1e-9);
    EXPECT_NEAR(summary(offer)->grossPL(), 10, 1e-9);
    EXPECT_NEAR(summary(offer)->netPL(), 5, 1e-9);
    EXPECT_EQ(position->amountK(), 4);
}

TEST_F(OpenPositionTest, takesAPipSizeThatComesLate) {
    auto offer = add("EUR/USD", 1.1025, 1.1027, 0);
    auto position = putPosition(
        {{"offerId", offer->offerId()}, {"accountId", "A"}, {"sellBuy", "B"}, {"lot", 10000}, {"open", 1.1}});
    // No tick follows: the pip size alone must lift the position from 0 to 25 pips * 10 lots and
    // pass the money on to the account.
    change(offer, {{"pip", 0.0001}});
    EXPECT_NEAR(position->pl(), 250, 1e-9);
    EXPECT_NEAR(account->grossPL(), 25, 1e-9);
}

TEST_F(OpenPositionTest, knowsWhetherItCanBeClosed) {
    auto offer = add("EUR/USD", 1.1, 1.1002);
    offer->setValueDate("20260305");
    offer->setBuyTradable(false);
    auto position = putPosition({{"offerId", offer->offerId()}, {"accountId", "A"}, {"sellBuy", "B"}, {"lot", 1}});
    // A side that can't be traded blocks the closing but doesn't disable the row. That takes a
    // value date other than the offer's, and then the summary has no lots left to close.
    EXPECT_TRUE(position->nonTradableClose());
    EXPECT_FALSE(position->isDisabled() || summary(offer)->isBuyDisabled());
    change(position, {{"valueDate", "20260304"}});
    EXPECT_TRUE(position->isDisabled() && summary(offer)->isBuyDisabled());
    EXPECT_EQ(summary(offer)->lotBuyEnabled(), 0);
}

TEST_F(OpenPositionTest, fillsRowsFromXmlAndPrintsThemInOneLine) {
    auto offer = add("EUR/USD", 1.1025, 1.1027);
    // The time is written month first and without separators, and the seconds are dropped when it
    // is shown. "x" is no number for a commission, yet the row must load.
    auto element =
        base::XmlNode::parse(R"(<T Ticket="5" OfferId="1" AccountId="A" AccountName="Ann" Roll="0.5" Open="1.1"
                                              Time="03042026112233" Side="B" Lots="10000" Com="x" ValueDate="D"/>)");
    auto position = table<OpenPositionsTable>().addRowFromXML(**element);
    EXPECT_EQ(position->getString("time"), "3/04/2026 11:22");
    // The profit isn't among the attributes; it comes from the offer with id 1 that was added
    // above.
    EXPECT_EQ(position->getString("grossPL"), "25.00");
    EXPECT_TRUE(position->toText().starts_with(
        "Ticket=5,   Account=Ann,   Currency=EUR/USD,   AmountK=10,   SellBuy=B,   "));
}

}  // namespace model
