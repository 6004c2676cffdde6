// The order dialogs of the tablet, by taps and against the broker's book.
#include "base/Convertor.h"
#include "base/NumberText.h"
#include "mobile/DialogsOnTablet.h"
#include "model/FXDataModel.h"
#include "model/offer/OffersTable.h"
#include "model/tables/TableGroup.h"
#include "net/session/ICommandFactory.h"
#include "net/session/ITradingSession.h"
#include "ui/controls/FXLabel.h"
#include "ui/controls/pickers/DatePicker.h"
#include "ui/controls/pickers/WheelColumn.h"

namespace mobile {
namespace {

// The fixture for the tablet, where orders are given in dialogs. A test opens one with a command
// of a tab, types, and calls submit, which also checks the dialog itself; then it looks into the
// broker's book.
class TabletOrders : public DialogsOnTablet {
protected:
    // Every dialog names its symbol and stays whole and usable after a turn.
    void submit(std::string_view button = "FXOKButton") {
        SCOPED_TRACE(screen());
        EXPECT_THAT(control<stage::Label>("titleLabel").text(), testing::HasSubstr("EUR/USD"));
        // Two turns bring the tablet back to where it was, with the dialog checked in both
        // positions. What was typed before has to survive them, since it is sent only afterwards.
        for (int i = 0; i < 2; ++i) {
            turn();
            expectPopupsOnScreen();
        }
        tapControl(button);
        advance(3000);
        // A dialog that is still open, or a message about a refusal, counts as a popup, so this
        // also proves that the order went through. Tests that expect anything else tap the button
        // themselves.
        EXPECT_EQ(popupCount(), 0u) << screen();
    }
    void setRate(std::string_view tab, std::string_view commandId, std::string_view rate) {
        command(tab, commandId);
        typeNumber("rateEdit", rate);
        submit();
    }
    // Sorted, so that a test can list the rates from low to high, whatever order the book keeps
    // them in.
    std::vector<double> orderRates() {
        std::vector<double> rates;
        for (const auto& order : broker.book().orders()) rates.push_back(order.rate);
        std::ranges::sort(rates);
        return rates;
    }
    using Rates = std::vector<double>;
};

TEST_F(TabletOrders, APositionIsOpenedProtectedAndClosed) {
    // A reference into the book, not a copy: the checks below see each change without asking
    // again.
    const auto& trades = broker.book().trades();
    command("TabRates"_text, "marketSellCmd");
    typeNumber("amountCombo", "3");
    submit();
    ASSERT_EQ(trades.size(), 1u);
    EXPECT_FALSE(trades[0].buy);
    EXPECT_EQ(trades[0].amount, 3000);

    // The position is sold, so its stop lies above the market and its limit below.
    setRate("TabPositions"_text, "stopCmd", "1.12");
    setRate("TabPositions"_text, "limitCmd", "1.08");
    EXPECT_EQ(orderRates(), (Rates{1.08, 1.12}));
    command("TabPositions"_text, "stopCmd");
    // Takes away the stop of 1.12 only; the limit must stay.
    submit("deleteButton");
    EXPECT_EQ(orderRates(), Rates{1.08});

    command("TabPositions"_text, "closeCmd");
    // One of the three thousand is closed, and the position remains with 2000.
    typeNumber("amountCombo", "1");
    submit();
    ASSERT_EQ(trades.size(), 1u);
    EXPECT_EQ(trades[0].amount, 2000);
    command("TabSummary"_text, "closeAllCmd");
    submit();
    EXPECT_TRUE(trades.empty());
}

// The dialog covers the list and the pane, which have the prices too.
TEST_F(TabletOrders, ShowTheRateThatTheySend) {
    const auto& trades = broker.book().trades();
    const std::pair<const char*, const char*> dialogs[] = {
        {"Rates", "marketBuyCmd"}, {"Positions", "closeCmd"}, {"Summary", "closeAllCmd"}};
    for (const auto& [tab, commandId] : dialogs) {
        SCOPED_TRACE(commandId);
        // The dialogs for closing need a position. Each dialog here is cancelled, so the one
        // opened in the first round serves them all.
        if (trades.empty()) hold(1000);
        command(tab, commandId);
        // Two moves, as a label that took the rate only once would pass with a single one.
        for (const double middle : {1.15, 1.2}) {
            broker.market().setMiddle(eurUsd, middle);
            advance(1000);
            const auto quote = broker.market().quote(eurUsd);
            // Buying costs the ask; the position held here was bought, so closing it brings the
            // bid.
            EXPECT_EQ(control<ui::FXLabel>("liveRateLabel").text(),
                      base::toFixed(tab == std::string_view("Rates") ? quote.ask : quote.bid, 5));
        }
        EXPECT_EQ(control<ui::FXLabel>("liveRateLabel").alpha(), 1);
        // Prices that are out of date are shown paler. The flag is taken back before the next
        // dialog, which expects full strength.
        session().dataModel().setOldPrices(true);
        EXPECT_LT(control<ui::FXLabel>("liveRateLabel").alpha(), 1);
        session().dataModel().setOldPrices(false);
        tapControl("FXCancelButton");
    }
    command("TabRates"_text, "marketBuyCmd");
    // The other side must show its rate at once, without waiting for a new price.
    tapText("LbListSell"_text);
    EXPECT_EQ(control<ui::FXLabel>("liveRateLabel").text(), base::toFixed(broker.market().quote(eurUsd).bid, 5));
}

TEST_F(TabletOrders, ADialogGrowsWithItsFields) {
    hold(1000);
    setRate("TabPositions"_text, "stopCmd", "1.05");
    command("TabPositions"_text, "stopCmd");
    const auto position = session().dataModel().openPositions()->getRow(0);
    // Sent past the dialog, as if the stop were deleted elsewhere. The open dialog learns of it,
    // says so, and gets the additional field setAgainCheck.
    session().sendCommand(commands().deleteStopLimit(position, true));
    advance(2000);
    tapText("BtnOk"_text);
    ASSERT_TRUE(control("setAgainCheck").stage());
    const auto bottom = [this](std::string_view id) {
        return control(id).localToGlobal({0, control(id).height()}).y;
    };
    // The content has to grow with the new field: the lower edge of the last combo must still lie
    // within it.
    EXPECT_LT(bottom("trailingStopCombo"), bottom("content"));
    expectPopupsOnScreen();
}

TEST_F(TabletOrders, AnEntryOrderIsPlacedChangedAndProtected) {
    command("TabRates"_text, "entryCmd");
    tapText("LbListBuy"_text);
    typeNumber("rateEdit", "1.09");
    submit();
    // Each step works on the same order: its rate goes from 1.09 to 1.085, and then it gets a stop
    // below and a limit above. Three rates in the book mean that the change replaced the old one.
    setRate("TabOrders"_text, "changeCmd", "1.085");
    setRate("TabOrders"_text, "stopCmd", "1.07");
    setRate("TabOrders"_text, "limitCmd", "1.12");
    EXPECT_EQ(orderRates(), (Rates{1.07, 1.085, 1.12}));
}

TEST_F(TabletOrders, AnOcoPairIsPlaced) {
    command("TabRates"_text, "ocoCmd");
    // Nothing is typed, so the rates that the dialog proposes must be acceptable as they are.
    submit();
    const auto& orders = broker.book().orders();
    ASSERT_EQ(orders.size(), 2u);
    EXPECT_NE(orders[0].group, 0);
    EXPECT_EQ(orders[0].group, orders[1].group);
}

TEST_F(TabletOrders, ANetPositionIsProtectedAndClosedByAnOppositeOrder) {
    logOut();
    // On this account the stop and the limit are set for the whole net position, on the tab of the
    // summary, and not for a single trade.
    logIn("fifo");
    advance(5000);
    hold(3000);
    setRate("TabSummary"_text, "netStop", "1.08");
    setRate("TabSummary"_text, "netLimit", "1.12");
    EXPECT_EQ(orderRates(), (Rates{1.08, 1.12}));
    // The opposite order of the same size must leave no trade on either side.
    command("TabPositions"_text, "closeByOpenCmd");
    submit();
    EXPECT_TRUE(broker.book().trades().empty());
}

TEST_F(TabletOrders, ATurnClosesTheDateCalloutAndItsDateIsSent) {
    command("TabRates"_text, "entryCmd");
    tapControl("timeInForceCombo");
    tapText("CBGoodTillDate"_text);
    advance(500);
    const auto& picker = control<ui::DatePicker>("expirationDatePicker");
    // Copied before the wheel is turned, to compare with afterwards.
    const auto today = *picker.selectedDate();
    EXPECT_EQ(control<stage::Label>("expirationTimeLabel").text(),
              base::Convertor::toDateTimeString(today, "JJ:NN"));
    tapControl("expirationDatePicker");
    expectPopupsOnScreen();
    std::vector<ui::WheelColumn*> wheels;
    collect(**this, wheels);
    // The last wheel is that of the years, and a drag of 36 upwards moves it on by one.
    drag(*wheels.back(), {0, -36}, 1000);
    advance(1000);
    EXPECT_EQ(picker.selectedDate()->fields().year, today.fields().year + 1);
    turn();
    // Only the order dialog is left: the callout was a popup of its own.
    EXPECT_EQ(popupCount(), 1u);
    submit();
    ASSERT_EQ(broker.book().orders().size(), 1u);
    // A year has 365 or 366 days; the lower bound leaves room for the time of day on both ends.
    EXPECT_GT(broker.book().orders()[0].expires.value() - broker.book().orders()[0].time, std::chrono::days(360));
}

TEST_F(TabletOrders, WhileAnOrderIsSentOnlyCancelCanBeTapped) {
    command("TabRates"_text, "marketBuyCmd");
    // A server that never answers keeps the order on its way for as long as the test needs.
    http.server = [](const auto&) {};
    tap(control("FXOKButton"));
    advance(500);
    // The driver throws if a control cannot be tapped, which is what is expected of Submit here.
    // Cancel still has to work.
    EXPECT_THROW(tap(control("FXOKButton")), std::runtime_error);
    tap(control("FXCancelButton"));
    EXPECT_FALSE(sees("BtnSubmit"_text));
}

// Unlike on the phone, the pad leaves Submit uncovered.
TEST_F(TabletOrders, SubmitBesideTheOpenNumberPadSendsWhatWasTyped) {
    command("TabRates"_text, "entryCmd");
    tapControl("rateEdit");
    // A rate of EUR/USD, such as 1.08437, has seven characters, so eight strokes empty the field.
    for (int i = 0; i < 8; ++i) key(stage::Key::backspace);
    type("1.09");
    turn();
    expectPopupsOnScreen();
    const auto& button = control("FXOKButton");
    // Near the right edge, with the pad still open and without Done: the typed rate has to be
    // taken over by the tap itself.
    tap(button.localToGlobal({button.width() - 5, button.height() / 2}));
    advance(3000);
    EXPECT_EQ(orderRates(), Rates{1.09}) << screen();
    EXPECT_EQ(popupCount(), 0u);
}

TEST_F(TabletOrders, AReconnectKeepsTheDialogAndReportsAnUnansweredOrder) {
    command("TabRates"_text, "marketBuyCmd");
    // The order reaches the book, but the client never hears of it.
    broker.faults().next(broker::Faults::Kind::lostAnswer);
    tap(control("FXOKButton"));
    advance(200);
    // The session ends while the answer is still awaited, so the client has to log in again with
    // the dialog open.
    broker.endSessions("ORA-20176: Please log in again");
    advance(60'000);
    EXPECT_TRUE(sees("BtnSubmit"_text));
    // The dialog and the message about the order. The texts of both are joined, so it does not
    // matter which is on top.
    ASSERT_EQ(popupCount(), 2u);
    std::string told;
    for (const auto& popup : (*this)->popups().popups()) told += testing::PrintToString(visibleTexts(*popup));
    EXPECT_THAT(told, testing::HasSubstr("Check your orders"));
    EXPECT_EQ(broker.book().trades().size(), 1u);
}

TEST_F(TabletOrders, TheBackKeyCancels) {
    command("TabRates"_text, "marketBuyCmd");
    back();
    advance(1000);
    EXPECT_EQ(popupCount(), 0u) << screen();
}

TEST_F(TabletOrders, TheBackKeyAsksOnlyWhenATypedAmountWasNotTakenBack) {
    for (const bool isTakenBack : {false, true}) {
        command("TabRates"_text, "marketBuyCmd");
        tapControl("amountCombo");
        type("25");
        // Enter keeps the typed 25 and Escape brings the old amount back, so only after Enter is
        // there something to lose.
        key(isTakenBack ? stage::Key::escape : stage::Key::enter);
        advance(500);
        back();
        advance(500);
        EXPECT_EQ(sees("MsgConfirmDiscardText"_text), !isTakenBack) << screen();
        if (!isTakenBack) tap(visibleText("BtnYes"_text));
        advance(1000);
        EXPECT_EQ(popupCount(), 0u) << screen();
    }
}

TEST_F(TabletOrders, ADialogClosesWhenItsPositionIsClosedElsewhere) {
    hold(1000);
    command("TabPositions"_text, "closeCmd");
    // Closed at the broker, so the client hears of it only with its next update. The id is copied
    // because the trade that holds it leaves the book during this call.
    ASSERT_TRUE(broker.book().closeTrade(std::string(broker.book().trades()[0].id), 1000).ok());
    advance(3000);
    EXPECT_FALSE(sees("BtnSubmit"_text)) << screen();
}

TEST_F(TabletOrders, ARequoteNamesItsSymbolAndIsAccepted) {
    broker.dealer().intervene({broker::Dealer::Answer::Kind::requote});
    command("TabRates"_text, "marketBuyCmd");
    // Tapped directly, since submit expects that no popup is left, and here the new price is
    // offered in one.
    tap(control("FXOKButton"));
    advance(7000);
    EXPECT_TRUE(sees("Buy, 1K, EUR/USD"));
    tap(visibleText("BtnAccept"_text));
    advance(5000);
    EXPECT_EQ(broker.book().trades().size(), 1u);
}

TEST_F(TabletOrders, InALowWindowTheFieldsScrollAndTheButtonsStayInView) {
    command("TabRates"_text, "entryCmd");
    (*this)->resize({1024, 400});
    advance(1000);
    expectPopupsOnScreen();
    // At a height of 400 the fields do not all fit, yet the button must be reachable without
    // scrolling to it.
    tapControl("FXOKButton");
    advance(3000);
    EXPECT_EQ(broker.book().orders().size(), 1u);
}

}  // namespace
}  // namespace mobile
