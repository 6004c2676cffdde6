// What the trader reads when the order or the position of an open page goes: one message that says what happened.
#include <gmock/gmock.h>

#include "mobile/TraderWithMessages.h"
#include "mobile/screens/IViewFactory.h"
#include "mobile/shell/TradingApplication.h"
#include "mobile/trading/TradingPages.h"
#include "mobile/trading/entries/ChangeEntryOrderDialogController.h"
#include "mobile/trading/stops/EntryStopLimitDialogController.h"
#include "mobile/trading/stops/TradeStopLimitDialogController.h"
#include "ui/contracts/IFXComboBox.h"
#include "ui/controls/numbers/FXAmountInput.h"

namespace mobile {
namespace {

class LostRows : public TraderWithMessages {
public:
    static IViewFactory& screens() { return TradingApplication::instance().viewFactory(); }
    static model::RowRef order() { return session().dataModel().orders()->getRow(0); }
    static model::RowRef position() { return session().dataModel().openPositions()->getRow(0); }

    void openEntryOrder() {
        session().sendCommand(entryOrder(model::MarketSide::BUY, 1, 0.01));
        advance(3000);
        ASSERT_TRUE(order());
    }
    void openPosition() {
        ASSERT_TRUE(broker.book().openTrade("1000101", 1, true, 2000));
        advance(3000);
        ASSERT_TRUE(position());
    }
    void closePosition(int amount) {
        ASSERT_TRUE(broker.book().closeTrade(broker.book().trades().front().id, amount).ok());
    }
    // The market comes back at once.
    void reachOrdersRate() {
        const double before = broker.market().quote(1).bid;
        broker.market().setMiddle(1, order()->getNumber("rate") - 0.001);
        advance(400);
        broker.market().setMiddle(1, before);
    }
    template <class Dialog>
    void show(const Dialog& dialog) {
        screens().showDialog(dialog);
        advance(1000);
        ASSERT_TRUE(sees("BtnSubmit"_text));
    }
};

TEST_P(LostRows, AreExplainedOnce) {
    const struct {
        const char* name;
        bool isOrder;
        void (*open)(LostRows&);
        void (*happen)(LostRows&);
        const char* told;
    } cases[] = {
        {"an order is executed under its stop page", true,
         [](LostRows& on) {
             const auto dialog = screens().entryStop();
             dialog->addSelectedRow(order());
             on.show(dialog);
         },
         [](LostRows& on) { on.reachOrdersRate(); },
         "This order has been executed.\nThe stop or limit on this page was not placed."},
        {"an order is executed while it is changed", true,
         [](LostRows& on) {
             const auto dialog = screens().changeEntryOrder();
             dialog->addDefaultOrderRow(order());
             on.show(dialog);
         },
         [](LostRows& on) { on.reachOrdersRate(); }, "This order has been executed.\nYour change was not made."},
        {"an order is deleted while it is changed", true,
         [](LostRows& on) {
             const auto dialog = screens().changeEntryOrder();
             dialog->addDefaultOrderRow(order());
             on.show(dialog);
         },
         [](LostRows& on) { on.broker.book().eraseOrder(on.broker.book().orders().front().id); },
         "This order has been closed."},
        {"a position is closed under its close page", false,
         [](LostRows& on) {
             TradingPages::openCloseTrade(position());
             on.advance(1000);
         },
         [](LostRows& on) { on.closePosition(2000); }, "This position has been closed."},
        {"a position is closed under its stop page", false,
         [](LostRows& on) {
             const auto dialog = screens().tradeStop();
             dialog->addSelectedRow(position());
             on.show(dialog);
         },
         [](LostRows& on) { on.closePosition(2000); }, "This position has been closed."},
    };
    for (const auto& each : cases) {
        SCOPED_TRACE(each.name);
        each.isOrder ? openEntryOrder() : openPosition();
        each.open(*this);
        each.happen(*this);
        EXPECT_EQ(messagesDuring(5000), each.told);
        EXPECT_FALSE(sees("BtnSubmit"_text));
        while (!broker.book().trades().empty()) closePosition(broker.book().trades().front().amount);
        advance(3000);
    }
}

TEST_P(LostRows, AreNoReasonToCloseAPageInSilenceDuringAReconnect) {
    openPosition();
    for (const bool closing : {false, true}) {
        SCOPED_TRACE(closing);
        if (closing)
            TradingPages::openCloseTrade(position());
        else
            TradingPages::openMarketOrder("EUR/USD", model::MarketSide::BUY);
        advance(1000);
        broker.endSessions("ORA-20176: Please log in again");
        const auto told = messagesDuring(20'000);
        EXPECT_EQ(told, sees("BtnSubmit"_text) ? "" : "MsgPageClosedByReconnect"_text);
        if (sees("BtnSubmit"_text)) tapControl("FXCancelButton");
    }
}

// It leaves all tables empty, shortly before the client returns to the login page.
TEST_P(LostRows, AreNotReportedWhenTheServerRefusesTheReconnect) {
    if (!GetParam().onTablet) tapText("TabRates"_text);
    tapText("EUR/USD");
    advance(1000);
    broker.faults().refuseLogin({20101, "Refused"});
    broker.endSessions("ORA-20176: Please log in again");
    broker.dropLines();
    const auto told = messagesDuring(20'000);
    EXPECT_THAT(told, testing::Not(testing::HasSubstr("not available any more")));
}

// A part of it was closed from the page before, which does not explain the rest.
TEST_P(LostRows, AreExplainedToATraderWhoClosedAPart) {
    if (GetParam().onTablet) GTEST_SKIP() << "there the pane says it";
    openPosition();
    tapText("TabPositions"_text);
    tapText("EUR/USD");
    tapControl("closeCmd");
    auto& amount = control<ui::FXAmountInput>("amountCombo");
    amount.comboBox()->setText("1K");
    amount.dispatch(base::Event(stage::change));
    tapControl("FXOKButton");
    messagesDuring(4000);
    ASSERT_EQ(broker.book().trades().front().amount, 1000);
    if (!find<stage::Component>("closeCmd")) {  // the confirmation has led to another list
        tapText("TabPositions"_text);
        tapText("EUR/USD");
    }
    closePosition(1000);
    EXPECT_EQ(messagesDuring(4000), "MsgTradeClosed"_text);
    EXPECT_FALSE(find<stage::Component>("closeCmd"));
}

INSTANTIATE_TEST_SUITE_P(Everywhere, LostRows, testing::ValuesIn(allFamilies));

}  // namespace
}  // namespace mobile
