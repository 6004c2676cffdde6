/*
 * Checks the rows that sum up open positions by instrument, and the total row above them. The
 * tests never write a summary themselves: they add and remove positions or tick the offer, and the
 * summary has to follow. They cover averages, a quote or an instrument that comes late, and the
 * removal of the last position.
 */
#include "model/order/SummariesTable.h"

#include "model/order/TradingFixture.h"
#include "model/view/ITableView.h"
#include "model/view/TableViewManager.h"

namespace model {

class SummariesTableTest : public TradingFixture {
protected:
    std::shared_ptr<OpenPosition> trade(const OfferRef& offer, const char* side, int lots, double open) {
        return putPosition(
            {{"offerId", offer->offerId()}, {"accountId", "A"}, {"sellBuy", side}, {"lot", lots}, {"open", open}});
    }
};

// The average is weighted by lots: 2000 at 1.1 and 1000 at 1.13 make 3330 over 3000, which is
// 1.11. The net amount is 3000 less 5000, or -2 thousand. Buys close at the bid and sells at the
// ask.
TEST_F(SummariesTableTest, averagesEachSide) {
    auto offer = add("EUR/USD", 1.2, 1.2002);
    auto first = trade(offer, "B", 2000, 1.1);
    auto second = trade(offer, "B", 1000, 1.13);
    trade(offer, "S", 5000, 1.25);
    auto sum = summary(offer);
    EXPECT_EQ(table<SummariesTable>().rowCount(), 1u);
    EXPECT_NEAR(sum->avgBuy(), 1.11, 1e-12);
    EXPECT_EQ(sum->amountK(), -2);
    EXPECT_EQ(sum->closeSell(), 1.2);
    EXPECT_EQ(sum->closeBuy(), 1.2002);
    table<OpenPositionsTable>().removeRow(second);
    EXPECT_NEAR(sum->avgBuy(), 1.1, 1e-12);
    // The sell position keeps the row alive, so the buy side must be cleared rather than vanish
    // with the row.
    table<OpenPositionsTable>().removeRow(first);
    EXPECT_EQ(sum->plBuy(), 0);  // what is gone leaves nothing behind
    EXPECT_EQ(sum->closeSell(), 0);
    EXPECT_NEAR(sum->grossPL(), sum->plSell(), 1e-12);
}

// A side that was counted before the first quote once never got a profit.
TEST_F(SummariesTableTest, followsTheFirstQuote) {
    auto offer = add("EUR/USD");
    trade(offer, "B", 10000, 1.1);
    // The bid is 25 pips above the open price. Ten units of 1000 turn that into 250 pips, and at
    // 0.1 a pip for each unit into a profit of 25.
    tick(offer, 1.1025, 1.1027);
    EXPECT_NEAR(summary(offer)->plBuy(), 25, 1e-9);
    EXPECT_NEAR(summary(offer)->plBuyPips(), 250, 1e-9);
}

// A position that came before its instrument once left a nameless summary for ever.
TEST_F(SummariesTableTest, waitsForTheInstrument) {
    // The position names offer id 1, which the instrument added below receives. Both positions
    // must end up in one row of 3 thousand, with the currency filled in later.
    auto early = putPosition({{"offerId", 1}, {"lot", 1000}, {"sellBuy", "B"}});
    EXPECT_EQ(table<SummariesTable>().getRow(0)->getString("currency"), "");
    auto offer = add("EUR/USD", 1.1, 1.1002);
    trade(offer, "B", 2000, 1.1);
    ASSERT_EQ(table<SummariesTable>().rowCount(), 1u);
    EXPECT_EQ(summary(offer)->currency(), "EUR/USD");
    EXPECT_EQ(summary(offer)->amountK(), 3);
    table<OpenPositionsTable>().removeAll();
    EXPECT_EQ(table<SummariesTable>().rowCount(), 0u);
    // The offer keeps its own set of summaries, which must not hold on to a removed row.
    EXPECT_TRUE(offer->summaries().empty());
}

TEST_F(SummariesTableTest, totalsAreMixedWhileInstrumentsDiffer) {
    auto euro = add("EUR/USD", 1.2, 1.2002);
    auto index = add("GER30", 12000, 12001, 1);
    index->setInstrumentType(InstrumentType::Indices);
    trade(euro, "S", 1000, 1.1);
    auto view = model.viewManager().createDefaultView(table<SummariesTable>(), true);
    EXPECT_FALSE(view->totalRow()->getBoolean("mixedInstrumentType"));
    auto position = trade(index, "B", 3000, 11000);
    EXPECT_TRUE(view->totalRow()->getBoolean("mixedInstrumentType"));
    EXPECT_EQ(view->totalRow()->getNumber("amountK"), 2);
    // The mixed flag has to be worked out again from the rows that remain. The amount goes from -1
    // plus 3 back to -1.
    table<OpenPositionsTable>().removeRow(position);
    EXPECT_FALSE(view->totalRow()->getBoolean("mixedInstrumentType"));
    EXPECT_EQ(view->totalRow()->getNumber("amountK"), -1);
    model.viewManager().removeView(view);
}

}  // namespace model
