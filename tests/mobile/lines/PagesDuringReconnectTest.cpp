// A reconnect that logs in anew replaces all rows. An open trading page waits for it and keeps what the trader
// typed.
#include <gmock/gmock.h>

#include "broker/Instrument.h"
#include "driver/DirectOrders.h"
#include "mobile/Families.h"
#include "mobile/TraderOnPhone.h"
#include "mobile/details/RowDetailsView.h"
#include "mobile/tables/TradingListItemRenderer.h"
#include "mobile/trading/TradingPages.h"
#include "model/FXDataModel.h"
#include "model/tables/Table.h"
#include "net/session/ITradingSession.h"

namespace mobile {
namespace {

// Ends the session while a trading page or the details are open, or just before a page opens, and
// checks that the page ends up with the right row. The constructor opens one position in a market
// that stands still. The tests open a page, let the app log in anew and then submit or look at
// what is shown; where the position is closed in the book meanwhile, they expect to be told so and
// to find the page gone. A minute passes between two logins of one test, since a session that ends
// soon after its start is restored later.
class PagesDuringReconnect : public TraderOnPhone,
                             public driver::DirectOrders,
                             public testing::WithParamInterface<Family> {
protected:
    PagesDuringReconnect() {
        startWithSession(GetParam().connection);
        // Moving prices would blur the rates that ItsRatesAreTheNewOnes compares.
        broker.market().setMoving(false);
        session().sendCommand(marketBuy());
        advance(1000);
    }
    void logInAgain() {
        broker.endSessions("ORA-20176: Please log in again");
        advance(10'000);
    }
    void openClosePage() {
        TradingPages::openCloseTrade(session().dataModel().openPositions()->getRow(0));
        advance(1000);
    }
    void submit() {
        tapControl("FXOKButton");
        advance(2000);
    }
};

TEST_P(PagesDuringReconnect, AnOrderIsSentAsItWasTyped) {
    TradingPages::openEntryOrder("GBP/USD", model::MarketSide::BUY);
    advance(1000);
    typeNumber("rateEdit", "1.2");
    logInAgain();
    submit();
    ASSERT_EQ(broker.book().orders().size(), 1u) << testing::PrintToString(everything());
    EXPECT_EQ(broker.book().orders().front().rate, 1.2);
    // The login replaces the rows of the offers too, so the order must still name the same
    // instrument.
    EXPECT_EQ(broker.book().orders().front().offerId, broker::findInstrument("GBP/USD")->offerId);
}

TEST_P(PagesDuringReconnect, APositionIsClosedUnlessSomebodyElseHasDoneThat) {
    openClosePage();
    logInAgain();
    submit();
    EXPECT_EQ(broker.book().trades().size(), 0u) << testing::PrintToString(everything());

    advance(60'000);
    session().sendCommand(marketBuy());
    advance(1000);
    openClosePage();
    const auto trade = broker.book().trades().front();
    broker.endSessions("ORA-20176: Please log in again");
    // No time passes between the end of the session and this, so the app learns of it only after
    // the new login.
    ASSERT_TRUE(broker.book().closeTrade(trade.id, trade.amount).ok());
    advance(10'000);
    EXPECT_TRUE(sees("MsgTradeClosed"_text)) << testing::PrintToString(everything());
    tapText("BtnOk"_text);
    EXPECT_FALSE(find<stage::Component>("FXOKButton"));
}

// From the details, which may still show the position as it was before.
TEST_P(PagesDuringReconnect, APageThatIsOpenedMeanwhileFindsItsPosition) {
    for (const bool isClosed : {false, true}) {
        SCOPED_TRACE(isClosed);
        // This row belongs to the old session. The page gets it three seconds after that session
        // has ended and has to find the position anew.
        const auto position = session().dataModel().openPositions()->getRow(0);
        const auto trade = broker.book().trades().front();
        broker.endSessions("ORA-20176: Please log in again");
        broker.dropLines();
        if (isClosed) ASSERT_TRUE(broker.book().closeTrade(trade.id, trade.amount).ok());
        advance(3000);
        TradingPages::openCloseTrade(position);
        advance(10'000);
        EXPECT_EQ(sees("MsgTradeClosed"_text), isClosed) << testing::PrintToString(everything());
        if (isClosed) tapText("BtnOk"_text);
        // The page stays in the first round and is gone in the second.
        EXPECT_EQ(find<stage::Component>("FXOKButton") != nullptr, !isClosed);
        if (isClosed) continue;
        submit();
        EXPECT_TRUE(broker.book().trades().empty());
        advance(60'000);
        // The first round has closed the only position, so the second needs a new one.
        session().sendCommand(marketBuy());
        advance(3000);
    }
}

// The row above the fields shows the rate that would be sent.
TEST_P(PagesDuringReconnect, ItsRatesAreTheNewOnes) {
    for (const bool closing : {false, true}) {
        SCOPED_TRACE(closing);
        if (closing)
            openClosePage();
        else
            TradingPages::openMarketOrder("EUR/USD", model::MarketSide::BUY);
        advance(1000);
        logInAgain();
        // Changed after the login, so a page still tied to the old rows would miss it.
        broker.market().setMiddle(1, closing ? 1.3 : 1.2);
        advance(4000);
        const auto& shown = *control<ui::DetailedListItemRenderer>("renderer").data();
        // The tolerance leaves room for the distance between the middle and either side: with 1.2
        // in the middle, 1.2005 passes and 1.202 does not.
        EXPECT_NEAR(shown.get(closing ? "close" : "buy").toNumber(), closing ? 1.3 : 1.2, 0.001);
        // Cancelling keeps the position, which the second round needs for its close page.
        tapControl("FXCancelButton");
        advance(60'000);
    }
}

TEST_P(PagesDuringReconnect, DetailsStayOnTheSamePositionOrSayThatItIsGone) {
    session().sendCommand(marketBuy(7));
    advance(3000);
    tapText("TabPositions"_text);
    // Takes the second of two rows, so a page that merely fell back to the first row after the
    // login would show another tradeId.
    tap(rows().at(1)->localToGlobal({30, 10}));
    advance(1000);
    // Looks the page up at each call, because a pointer from before the login might no longer
    // hold.
    const auto shown = [this] {
        std::vector<RowDetailsView*> pages;
        collect(**this, pages);
        return pages.back()->rowRenderer->data()->get("tradeId");
    };
    const auto ticket = shown();
    logInAgain();
    ASSERT_TRUE(find<stage::Component>("closeCmd")) << testing::PrintToString(everything());
    EXPECT_EQ(shown(), ticket);

    advance(60'000);
    const auto* trade = broker.book().trade(ticket.toText());
    broker.endSessions("ORA-20176: Please log in again");
    ASSERT_TRUE(broker.book().closeTrade(ticket.toText(), trade->amount).ok());
    advance(10'000);
    EXPECT_TRUE(sees("MsgTradeClosed"_text)) << testing::PrintToString(everything());
    tapText("BtnOk"_text);
    EXPECT_FALSE(find<stage::Component>("closeCmd"));
}

INSTANTIATE_TEST_SUITE_P(, PagesDuringReconnect, testing::Values(quilFamily, vornFamily, vorn2Family));

}  // namespace
}  // namespace mobile
