/*
 * Closes two opposite trades at the fake broker and checks that the details page shows the
 * broker's own figures for them. The constructor prepares both trades and opens the list of closed
 * positions; the test then opens one from the list, switches to the other through the symbol row,
 * and goes back. expectTruth() compares the page with the broker's record after each step.
 */
#include "base/Convertor.h"
#include "mobile/details/DetailsOnPhone.h"
#include "mobile/tables/trades/TradeDetails.h"

namespace mobile {
namespace {

class ClosedTradeDetailsTest : public DetailsOnPhone {
protected:
    // One that won and one that lost, held over a night for which one side pays and the other earns.
    ClosedTradeDetailsTest() {
        auto& book = phone.broker.book();
        auto& market = phone.broker.market();
        market.setMoving(false);
        const auto account = application().viewConfig().selectedAccountId();
        // The amounts differ so that expectTruth() can tell the trades apart as 20K and 30K.
        const auto bought = book.openTrade(account, 1, true, 20000).value(),
                   sold = book.openTrade(account, 1, false, 30000).value();
        phone.advance(2500);
        // Moving the wall clock by a day makes the night pass while both trades are open; they
        // must not be closed before the following advance.
        phone.loop.setWallClock(phone.loop.wallClock() + std::chrono::hours(24));
        // The middle goes 0.2 percent above the old bid, for example from a bid of 1.1000 to
        // 1.1022, so the bought trade gains and the sold one loses.
        market.setMiddle(1, market.quote(1).bid * 1.002);
        phone.advance(2500);
        EXPECT_TRUE(book.closeTrade(bought, 20000));
        EXPECT_TRUE(book.closeTrade(sold, 30000));
        phone.advance(2500);
        phone.showTab("TabClosedPositions"_text);
        phone.tap(phone.visibleText("TabClosedPositions"_text));
        phone.advance(1000);
    }

    // The page must already show this trade. A roll of -125 is expected as -1.25 in the negative
    // style; zero counts as positive.
    void expectTruth(const broker::ClosedTrade& trade) {
        ASSERT_NE(page(), nullptr);
        EXPECT_EQ(page()->title(), "FldTicket"_text + trade.id);
        EXPECT_EQ(shown(TradeDetails::Ticket), trade.id);
        EXPECT_EQ(shown(TradeDetails::Side), trade.buy ? "LbListBuy"_text : "LbListSell"_text);
        EXPECT_EQ(shown(TradeDetails::Amount), trade.buy ? "20K" : "30K");
        EXPECT_EQ(shown(TradeDetails::GrossPL), money(trade.profit));
        EXPECT_EQ(shown(TradeDetails::Roll), base::Convertor::formatRoll(static_cast<double>(trade.roll) / 100));
        EXPECT_EQ(page()->rowRenderer->getLabel(TradeDetails::Roll)->styleName(),
                  trade.roll >= 0 ? "detailsRowValuePos" : "detailsRowValueNeg");
        // These labels hold more than the rate, so just their end is compared.
        const auto endsWith = [](const std::string& text, double rate) {
            return text.ends_with(" @" + base::Convertor::toPriceString(rate, 5));
        };
        EXPECT_TRUE(endsWith(shown(TradeDetails::OpenInfoShort), trade.open)) << shown(TradeDetails::OpenInfoShort);
        EXPECT_TRUE(endsWith(shown(TradeDetails::CloseInfoShort), trade.close))
            << shown(TradeDetails::CloseInfoShort);
    }
};

TEST_F(ClosedTradeDetailsTest, ShowsWhatTheTappedPositionBrought) {
    const auto& closed = phone.broker.book().closedTrades();
    ASSERT_EQ(closed.size(), 2u);
    // A product below zero means opposite signs and no zero, so both styles and both outcomes get
    // checked.
    EXPECT_LT(closed[0].roll * closed[1].roll, 0);
    EXPECT_LT(closed[0].profit * closed[1].profit, 0);
    const auto* row = phone.findText("LbListBuy"_text);
    phone.tap(row->localToGlobal(row->paintedBounds().center()));
    phone.advance(1000);
    // The bought trade was closed first, so it is entry 0.
    expectTruth(closed[0]);

    tapLabel(TradeDetails::Symbol);
    phone.advance(1000);
    // The entries of the choice are told apart by the ticket at their end, since both trades have
    // the same symbol.
    std::string choice;
    for (const auto& text : phone.everything()) {
        if (text.ends_with(", " + closed[1].id)) choice = text;
    }
    const auto* item = phone.findText(choice);
    ASSERT_NE(item, nullptr);
    phone.tap(item->localToGlobal(item->paintedBounds().center()));
    phone.advance(1000);
    expectTruth(closed[1]);
    EXPECT_EQ(phone.findText("BtnCloseTrade"_text), nullptr);

    phone.tap(*page()->backButton);
    phone.advance(1000);
    // One page left means that switching trades did not stack a second details page.
    EXPECT_EQ(navigator().length(), 1u);
}

}  // namespace
}  // namespace mobile
