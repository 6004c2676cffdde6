#include <string>
#include <string_view>

#include "mobile/screens/IViewFactory.h"
#include "mobile/trading/close/WholePositions.h"
#include "mobile/trading/stops/NetStopLimitDialogController.h"

namespace mobile {
namespace {

using testing::HasSubstr, testing::Not;

class FirstInFirstOut : public WholePositions {
protected:
    FirstInFirstOut() {
        broker.market().setMiddle(eurUsd, 1.1);
        logInAs("fifo");
        oldest = hold(true, 3000);
    }
    void openClosePage() {
        openRow("TabPositions"_text);
        tapControl("closeByOpenCmd");
    }
    void setNetStop(std::string_view rate) {
        tapControl("netStop");
        typeNumber("rateEdit", rate);
        submit();
    }
    std::string oldest;
};

TEST_F(FirstInFirstOut, CloseSendsAnOppositeOrderForTheAmountOfThePosition) {
    openClosePage();
    const auto newest = hold(true, 2000);
    submit();
    ASSERT_EQ(broker.book().trades().size(), 1u);
    EXPECT_EQ(broker.book().trades()[0].id, newest);
    EXPECT_EQ(broker.book().trades()[0].amount, 2000);
    EXPECT_THAT(screen(), HasSubstr("has been sent"));
    expectTablesEqualTheBook();
}

// The page of the position is under the dialog, and closes with it.
TEST_F(FirstInFirstOut, AClosingThatTheTraderHasLeftIsReportedOnce) {
    openClosePage();
    broker.faults().next(broker::Faults::Kind::late, 1, std::chrono::seconds(2));
    tap(visibleText("BtnSubmit"_text));
    advance(100);  // it leaves
    tap(visibleText("BtnCancel"_text));
    advance(1500);
    EXPECT_TRUE(sees("MsgSentAlready"_text)) << screen();
    advance(8000);
    EXPECT_TRUE(sees("About what you sent from an earlier page:\nThe server has accepted it.")) << screen();
    tapText("BtnOk"_text);
    advance(1000);
    EXPECT_FALSE(sees("BtnOk"_text)) << screen();
    EXPECT_TRUE(broker.book().trades().empty());
}

TEST_F(FirstInFirstOut, CloseNeverIncreasesAPositionThatChangedSides) {
    openClosePage();
    hold(false, 9000);
    if (sees("BtnSubmit"_text) && !sees("BtnOk"_text)) submit();
    EXPECT_TRUE(sees("BtnOk"_text)) << screen();
    EXPECT_FALSE(sees("BtnSubmit"_text));
    ASSERT_EQ(broker.book().trades().size(), 1u);
    EXPECT_EQ(broker.book().trades()[0].amount, 6000);
}

// Its positions close one after the other.
TEST_F(FirstInFirstOut, AMarginCallUnderThePageIsReportedOnce) {
    hold(true, 2000);
    openClosePage();
    EXPECT_TRUE(sees("LbFIFOWarning"_text));
    broker.book().callMargin(accountId());
    advance(3000);
    EXPECT_FALSE(sees("BtnSubmit"_text));
    EXPECT_TRUE(sees("MsgCloseByOpenZeroAmount"_text)) << screen();
    tapText("BtnOk"_text);
    EXPECT_FALSE(sees("BtnOk"_text)) << screen();
}

TEST_F(FirstInFirstOut, CloseNeverSellsMoreThanIsLeft) {
    openClosePage();
    typeNumber("amountCombo", "2K");
    hold(false, 2000);  // only updates the position's row
    submit();
    EXPECT_TRUE(sees("BtnOk"_text)) << screen();
    ASSERT_EQ(broker.book().trades().size(), 1u);
    EXPECT_TRUE(broker.book().trades()[0].buy);
}

// The server would close another one instead.
TEST_F(FirstInFirstOut, ClosePageClosesWithItsPosition) {
    hold(true, 2000);
    openClosePage();
    const auto shown = control<ui::DetailedListItemRenderer>("renderer").data()->get("tradeId").toText();
    ASSERT_TRUE(broker.book().closeTrade(shown, broker.book().trade(shown)->amount).ok());
    advance(5000);
    EXPECT_TRUE(sees("MsgTradeClosed"_text)) << screen();
    tapText("BtnOk"_text);
    EXPECT_FALSE(sees("BtnOk"_text) || sees("BtnSubmit"_text)) << screen();
}

TEST_F(FirstInFirstOut, AReconnectIsNotReportedAsAClosedPosition) {
    openClosePage();
    broker.quil().endSessions("ORA-20176: x");
    for (int step = 0; step < 100; ++step) {
        advance(200);
        ASSERT_THAT(screen(), Not(HasSubstr("no longer hold")));
    }
    EXPECT_EQ(positions(), 1u);
}

TEST_F(FirstInFirstOut, ANetStopIsSetChangedAndDeleted) {
    openRow("TabSummary"_text);
    setNetStop("1.09");
    ASSERT_EQ(broker.book().orders().size(), 1u) << screen();
    const auto stop = broker.book().orders()[0];
    EXPECT_TRUE(stop.net && !stop.buy && stop.kind == broker::Order::Kind::stop);
    EXPECT_TRUE(sees("Net stop 1.09000")) << screen();

    setNetStop("1.08");
    ASSERT_EQ(broker.book().orders().size(), 1u);
    EXPECT_DOUBLE_EQ(broker.book().order(stop.id)->rate, 1.08);
    expectTablesEqualTheBook();

    tapControl("netStop");
    tapText("BtnDelete"_text);
    advance(3000);
    EXPECT_TRUE(broker.book().orders().empty());
    EXPECT_TRUE(sees("BtnNewNetStop"_text)) << screen();
}

TEST_F(FirstInFirstOut, ANetOrderThatExecutedMeanwhileIsNotCreatedAgain) {
    openRow("TabSummary"_text);
    setNetStop("1.09");
    tapControl("netStop");
    broker.market().setMiddle(eurUsd, 1.089);
    broker.market().setMiddle(eurUsd, 1.1);
    hold(true, 1000);
    EXPECT_THAT(screen(), HasSubstr("This stop no longer exists."));
    tapText("BtnOk"_text);
    submit();
    EXPECT_TRUE(broker.book().orders().empty());
}

TEST_F(FirstInFirstOut, ThePageOfANetOrderClosesWithItsPosition) {
    tapText("TabSummary"_text);
    for (const auto& [buys, amount] : {std::pair(false, 9000), std::pair(true, 6000)}) {  // other side, then none
        if (!find<stage::Component>("netLimit")) tapText("EUR/USD");
        tapControl("netLimit");
        typeNumber("rateEdit", buys ? "1.08" : "1.12");
        hold(buys, amount);
        EXPECT_THAT(screen(), HasSubstr(buys ? "You no longer hold a position" : "Your position has changed"));
        tapText("BtnOk"_text);
        EXPECT_FALSE(sees("BtnOk"_text) || sees("BtnSubmit"_text)) << screen();
    }
    EXPECT_TRUE(broker.book().orders().empty());
}

TEST_F(FirstInFirstOut, TheQuickPopupSendsTheRateThatItWasGiven) {
    auto& screens = TradingApplication::instance().viewFactory();
    const auto popup = screens.quickNetLimit();
    popup->setDefaultAccountId(accountId());
    popup->setDefaultSymbol("EUR/USD");
    popup->setDefaultLimitRate(1.125);
    screens.showDialog(popup);
    settle();
    EXPECT_FALSE(find<stage::Component>("inPipsCheck"));
    tap(control("FXOKButton"));
    advance(3000);
    ASSERT_EQ(broker.book().orders().size(), 1u);
    EXPECT_DOUBLE_EQ(broker.book().orders()[0].rate, 1.125);
    EXPECT_EQ(popup->result(), ui::FXDialogResult::OK);
}

TEST_F(FirstInFirstOut, CloseAllUsesANetOrder) {
    hold(true, 2000);
    openRow("TabSummary"_text);
    tapControl("closeAllCmd");
    submit();
    EXPECT_TRUE(broker.book().trades().empty());
    expectTablesEqualTheBook();
}

}  // namespace
}  // namespace mobile
