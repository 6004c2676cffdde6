// A trader's whole day, from the sign-up to the next start, in each layout and over each protocol family. At the
// end the screens equal the broker's book, and the settings and drawings are still there.
#include <gmock/gmock.h>

#include <functional>
#include <map>
#include <tuple>
#include <utility>

#include "chart/control/ChartCanvas.h"
#include "chart/elements/indicators/IndicatorElement.h"
#include "indicators/contracts/IIndicatorInstance.h"
#include "mobile/BookChecks.h"
#include "mobile/Families.h"
#include "mobile/TraderInAnyLayout.h"
#include "mobile/chart/properties/DrawingsTrader.h"
#include "mobile/tables/orders/OrderDetails.h"
#include "ui/controls/FXEditBox.h"

namespace mobile {
namespace {

using testing::Contains, testing::HasSubstr, testing::IsEmpty, testing::StartsWith;
using testing::UnorderedElementsAre, testing::UnorderedElementsAreArray;

using DayCase = std::tuple<base::LayoutKind, Family>;

// Reads the layout out of the test's parameter while the base is constructed, since the
// application has to know it before the first page is built.
class TraderOfCase : public TraderInAnyLayout, public testing::WithParamInterface<DayCase> {
protected:
    TraderOfCase() : TraderInAnyLayout(std::get<base::LayoutKind>(GetParam())) {}
    static const Family& family() { return std::get<Family>(GetParam()); }
};

// The methods are steps of one day and depend on each other. signUp fills in the login, password
// and account id that later steps use, prepareChart fills in mDrawing for expectAllIsKept, and the
// trading steps leave behind exactly the orders that the interruptions then execute.
class WholeDay : public DrawingsTrader<TraderOfCase> {
protected:
    // ---- the morning

    void signUp() {
        launch();
        acceptAgreement();
        advance(1000);
        tapControl("buttonSignUp");
        enter("editFirstName", "Ann");
        enter("editFamilyName", "Lee");
        enter("editEmail", "ann@example.org");
        select("countryCombo", "Germany");
        finishWith("buttonSubmit");
        // The login and password are read from the form that follows the submit, before
        // buttonLogin leaves it. logInAtFamily needs them twice, now and after the restart.
        mLogin = control<ui::FXEditBox>("textLogin").text();
        mPassword = control<ui::FXEditBox>("textPassword").text();
        // Takes the last account in the book for the new one, so nothing else may add an account
        // between the submit and this line.
        mAccountId = broker.book().accounts().back().id;
        finishWith("buttonLogin");
        advance(2000);
        logOut();  // the sign-up always logs in at the demo connection
    }
    void logInAtFamily() {
        chooseConnection(family().connection);
        logIn(mLogin, mPassword);
        waitForBroker();
        ASSERT_EQ(figure("LbAccount"_text), broker.book().account(mAccountId)->name) << screen();
    }
    void deposit() {
        reachCardPage("250.75");
        typeCard();
        proceed("BtnSubmit"_text);
        EXPECT_TRUE(sees("LbDepositCompleted"_text)) << screen();
        tapText("BtnOk"_text);
        waitForBroker();
        // The balance was 50,000 before, so paying in 250.75 gives 50,250.75.
        EXPECT_EQ(figure("LbBalance"_text), "50,250.75");
    }
    void changeSetting() {
        open("BtnSettings"_text);
        pick("OLgeneral"_text);
        // Seen again only after the restart, where expectAllIsKept looks for the positions without
        // opening a tab.
        select("defaultTab", "TabPositions"_text);
        for (int i = 0; i < 2; ++i) finishWith("backButton");
    }
    void readCalendar() {
        openTab("TabNews"_text);
        select("feedCombo", "LbEventsCalendar"_text);
        advance(1000);
        ASSERT_THAT(rows(), testing::Not(IsEmpty()));
        // Takes the row in the middle, such as index 3 of 7. The assertion above is needed because
        // at(0) would throw on an empty list.
        const auto& row = *rows().at(rows().size() / 2);
        const auto event = row.data()->get("description").toText();
        tapAt(row);
        EXPECT_TRUE(sees("BtnSetReminder"_text)) << screen();
        EXPECT_THAT(everything(), Contains(HasSubstr(event)));
        tapText(isPhone() ? "BtnBack"_text : "BtnCloseTrade"_text);
    }
    void prepareChart() {
        openFirstRow("TabRates"_text);
        pick("BtnPeriodHour1"_text);
        chooseInChartMenu("LbIndicators"_text);
        // The list writes the name with a space before the bracket, while the finished indicator's
        // name begins with "ADX(", as expectAllIsKept checks.
        pickInList("list", "ADX (");
        // The phone has a further page before the parameters, so its button differs here. The
        // final submit is the same in both layouts.
        finishWith(isPhone() ? "nextButton" : "submitButton");
        setNumber("N", "21");
        finishWith("submitButton");

        chooseInChartMenu("LbTrendLine"_text);
        pick("LbLine"_text);
        const auto& canvas = chartPage().control().getPriceArea()->getCanvas();
        // The two taps set the ends of the line at 30% and 60% of both sides. On a canvas of 400
        // by 300 they fall on (120, 90) and (240, 180), which localToGlobal turns into the stage
        // coordinates that tap expects.
        for (const double place : {0.3, 0.6}) {
            tap(canvas.localToGlobal({place * canvas.width(), place * canvas.height()}));
            advance(1000);
        }
        submit();
        ASSERT_EQ(drawings().size(), 1u);
        // Kept for the comparison after the restart, so the line must not be edited in any later
        // step.
        mDrawing = stored();
    }

    // ---- trading

    void tradeAtMarket() {
        // With the market at 1.1, a buy can have its stop below at 1.05 and its limit above at
        // 1.15. Amounts are typed in thousands, so "5" is booked as 5K.
        moveMarket(1.1);
        command("TabRates"_text, "marketBuyCmd");
        setNumber("amountCombo", "5");
        tickBox("stopCheck");
        setNumber("stopRateEdit", "1.05");
        tickBox("limitCheck");
        setNumber("limitRateEdit", "1.15");
        send();
        ASSERT_THAT(booked(), UnorderedElementsAre("Buy 5K EUR/USD", "stop 1.05000", "limit 1.15000"));

        command("TabPositions"_text, "stopCmd");
        setNumber("rateEdit", "1.06");
        select("trailingStopCombo", "StrTrailingDynamic"_text);
        send();
        ASSERT_THAT(booked(), UnorderedElementsAre("Buy 5K EUR/USD", "trailing stop 1.06000", "limit 1.15000"));

        // Closes a part of the position: 2K of the 5K go, and 3K must stay open under the same
        // terms of side and symbol.
        command("TabPositions"_text, "closeCmd");
        setNumber("amountCombo", "2");
        send();
        ASSERT_THAT(booked(), Contains("Buy 3K EUR/USD"));

        command("TabRates"_text, "marketSellCmd");
        setNumber("amountCombo", "4");
        select("orderTypeCombo", "CBMarketRange"_text);
        send();
        ASSERT_THAT(booked(), Contains("Sell 4K EUR/USD"));

        // Has to leave neither positions nor orders, because placeWaitingOrders compares the whole
        // content of the book with its own four orders.
        command("TabSummary"_text, "closeAllCmd");
        send();
        ASSERT_THAT(booked(), IsEmpty());
    }
    void placeWaitingOrders() {
        // The market still stands at 1.1. A buy at 1.07 is below it and becomes a limit order,
        // which is then moved to 1.08, while the buy at 1.13 is above it and becomes a stop order.
        // The pair encloses the market at 1.095 and 1.105.
        placeEntry("1.07");
        command("TabOrders"_text, "changeCmd");
        setNumber("rateEdit", "1.08");
        send();
        placeEntry("1.13");
        command("TabRates"_text, "ocoCmd");
        tickBox("syncRatesCheckBox");
        setNumber("rateEdit1", "1.095");
        setNumber("rateEdit2", "1.105");
        send();
        ASSERT_THAT(booked(), UnorderedElementsAre("entry limit 1.08000", "entry stop 1.09500",
                                                   "entry stop 1.10500", "entry stop 1.13000"));
    }

    // ---- interruptions; the book changes during each

    void loseConnection() {
        // Both servers are replaced before the lines are dropped, otherwise the client could
        // connect again at once and the message would not be seen. The working HTTP server is kept
        // in network to be put back later.
        const auto network = std::exchange(http.server, [](const auto& exchange) { exchange->fail("No route"); });
        sockets.server = [](const auto& line) { line->close(base::Error{0, "No route"}); };
        broker.dropLines();
        // 1.106 passes the stop at 1.105 but not the one at 1.13, so exactly one trade arises
        // while the client is cut off and cannot hear of it.
        broker.market().setMiddle(eurUsd, 1.106);  // executes one order of the pair
        advance(8000);
        EXPECT_TRUE(sees("AWReconnecting"_text)) << screen();
        http.server = network;
        sockets.server = broker.sockets();
        advance(10'000);
        EXPECT_FALSE(sees("AWReconnecting"_text));
        ASSERT_EQ(broker.book().trades().size(), 1u);
        expectScreensEqualBook();
    }
    void leaveAndReturn() {
        openFirstRow("TabRates"_text);
        (*this)->activate(false);
        // 1.079 is below the limit at 1.08, which gives the second trade. It is also below 1.095,
        // so if the other order of the pair had outlived the first execution, there would be a
        // third trade and the count below would fail.
        broker.market().setMiddle(eurUsd, 1.079);  // executes the limit order
        advance(30'000);
        (*this)->activate(true);
        waitForBroker();
        ASSERT_EQ(broker.book().trades().size(), 2u);
        expectScreensEqualBook();
    }

    // ---- the evening

    void runReport() {
        open("TitleReport"_text);
        tickBox("checkNow");
        tapText("BtnRunReport"_text);
        advance(2000);
        ASSERT_EQ(webViews.pages.size(), 1u) << screen();
        std::string page;
        // Asks the broker directly for the address that the web view was given, and searches the
        // text of the answer. The callback writes to a local variable, so the answer has to arrive
        // within this call.
        broker.answer({.url = webViews.pages[0]->url}, [&](base::HttpResponse answer) { page = answer.body; });
        for (const auto& closed : broker.book().closedTrades()) EXPECT_THAT(page, HasSubstr(closed.id));
        back();
        advance(1000);
        tapText("BtnCancel"_text);
        returnToMainScreen();
    }
    void logOutAndRestart() {
        logOut();
        restart();
        launch();
        logInAtFamily();
    }
    void expectAllIsKept() {
        // Must stay the first check, because it reads the tab in view without opening one. Any
        // openTab before it would hide a lost setting.
        expectPositionsOfBroker(*this);  // the first tab, as set in the morning
        expectScreensEqualBook();
        openFirstRow("TabRates"_text);
        advance(1000);
        const auto& chart = chartPage().control();
        EXPECT_EQ(chart.getHistory()->getGrouping().barSize(), "H1");
        ASSERT_EQ(drawings().size(), 1u);
        EXPECT_EQ(stored(), mDrawing);
        const auto indicators = chartPage().control().elementsManager().getIndicatorElements();
        ASSERT_EQ(indicators.size(), 1u);
        EXPECT_THAT(indicators[0]->instance()->getName(), testing::AllOf(StartsWith("ADX("), HasSubstr("21")));
    }
    // One order is left by now: 1.08 and 1.105 were executed, 1.095 went with its pair, and 1.13
    // was not reached. Deleting it must therefore empty the list of orders.
    void deleteLastOrder() {
        command("TabOrders"_text, "deleteCmd");
        tapText("BtnYes"_text);
        waitForBroker();
        EXPECT_THAT(broker.book().orders(), IsEmpty());
    }

private:
    static constexpr int eurUsd = 1;

    void waitForBroker() { advance(4000); }  // for a poll, and then for the next update of the lists
    void moveMarket(double middle) {
        broker.market().setMiddle(eurUsd, middle);
        waitForBroker();
    }
    void command(std::string_view tab, std::string_view commandId) {
        // Opens the first row only if another tab is in view or the command's button is not there,
        // so that a row already open is not tapped again.
        if (tab != openedTab() || !find<stage::Component>(commandId)) openFirstRow(tab);
        tapControl(commandId);
    }
    void send() {
        tapControl("FXOKButton");
        waitForBroker();
        // The confirmation does not have to appear, so it is closed only if seen. Afterwards the
        // submit button must be gone, which shows that the order form has closed too.
        if (sees("TitleOrderConfirmation"_text)) tapControl("buttonLeft");
        EXPECT_FALSE(sees("BtnSubmit"_text)) << screen();
    }
    // Buys in every case, so the rate alone decides the kind of order: below the market a limit,
    // above it a stop.
    void placeEntry(std::string_view rate) {
        command("TabRates"_text, "entryCmd");
        pick("LbListBuy"_text);
        setNumber("rateEdit", rate);
        send();
    }

    // The open positions and the orders in the book.
    Texts booked() {
        // Trades come first and then orders, each as a short text. Callers compare without regard
        // to the order of the entries.
        Texts all;
        for (const auto& trade : broker.book().trades()) all.push_back(termsOf(trade));
        for (const auto& order : broker.book().orders()) {
            // An order that closes a position goes without "entry ", and one with a trailing step
            // other than zero gets "trailing ". The changed stop of tradeAtMarket thus reads
            // "trailing stop 1.06000".
            all.push_back(std::string(order.closing ? "" : "entry ") + (order.trailingStep ? "trailing " : "") +
                          (order.kind == broker::Order::Kind::stop ? "stop " : "limit ") +
                          base::toFixed(order.rate, 5));
        }
        return all;
    }
    // The helpers read the rows of the tab in view, so each comparison needs its openTab directly
    // before it. The method ends on the positions tab.
    void expectScreensEqualBook() {
        openTab("TabRates"_text);
        // Guards against a comparison of rates that would pass on an empty or nearly empty list.
        EXPECT_GE(rows().size(), 3u);
        expectRatesOfBroker(*this);
        openTab("TabOrders"_text);
        expectOrdersOfBroker();
        openTab("TabClosedPositions"_text);
        Texts closed;
        for (const auto& each : broker.book().closedTrades())
            closed.push_back(termsOf(each) + " " + money(each.profit));
        EXPECT_THAT(positionsInView(*this), UnorderedElementsAreArray(closed));
        openTab("TabPositions"_text);
        expectPositionsOfBroker(*this);
        expectAccountOfBroker(*this, mAccountId);
    }
    void expectOrdersOfBroker() {
        Texts shown, inBook;
        for (const auto* row : rows()) {
            shown.push_back(textOf(*row, OrderDetails::Amount) + " " + textOf(*row, OrderDetails::Symbol) + " " +
                            rateIn(*row, OrderDetails::RateSmall));
        }
        // Names EUR/USD for every order and cuts the amount to whole thousands, so 5000 becomes
        // "5K". This suits a day that trades one symbol in round amounts.
        for (const auto& order : broker.book().orders())
            inBook.push_back(std::to_string(order.amount / 1000) + "K EUR/USD " + base::toFixed(order.rate, 5));
        EXPECT_THAT(shown, UnorderedElementsAreArray(inBook));
    }

    std::string mLogin, mPassword, mAccountId;
    std::map<std::string, std::string> mDrawing;
};

TEST_P(WholeDay, EndsWithTheBrokersBookAndTheTradersSettings) {
    const std::pair<const char*, std::function<void()>> steps[] = {
        {"sign up", [this] { signUp(); }},
        {"log in", [this] { logInAtFamily(); }},
        {"deposit", [this] { deposit(); }},
        {"change a setting", [this] { changeSetting(); }},
        {"read the calendar", [this] { readCalendar(); }},
        {"prepare the chart", [this] { prepareChart(); }},
        {"trade at the market", [this] { tradeAtMarket(); }},
        {"place waiting orders", [this] { placeWaitingOrders(); }},
        {"lose the connection", [this] { loseConnection(); }},
        {"go to the background", [this] { leaveAndReturn(); }},
        {"run the report", [this] { runReport(); }},
        {"restart", [this] { logOutAndRestart(); }},
        {"the next day", [this] { expectAllIsKept(); }},
        {"delete an order", [this] { deleteLastOrder(); }},
    };
    // A fatal assertion returns only from the method it stands in, so the loop has to ask for it
    // and stop, as later steps build on earlier ones. Exceptions become fatal failures as well,
    // and the trace names the step.
    for (const auto& [name, step] : steps) {
        SCOPED_TRACE(name);
        ASSERT_NO_THROW(step());
        if (HasFatalFailure()) return;
    }
}

// Three families in two layouts make six separate days.
const auto allFamilies = testing::Values(quilFamily, vornFamily, vorn2Family);
INSTANTIATE_TEST_SUITE_P(Phone, WholeDay, testing::Combine(testing::Values(base::LayoutKind::phone), allFamilies));
INSTANTIATE_TEST_SUITE_P(Tablet, WholeDay,
                         testing::Combine(testing::Values(base::LayoutKind::tablet), allFamilies));

}  // namespace
}  // namespace mobile
