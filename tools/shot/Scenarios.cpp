/*
 * Keeps a table of named screens, each with the screen it begins at and the steps that lead on
 * from there, and replays whole chains of them. A walk goes back along `from` to the start of the
 * application and then runs the steps forwards, so that each screen builds on the state that the
 * earlier ones have left. `prepare` follows the same chain and must run first, as it sets up the
 * broker before the client talks to it. Every lookup goes through `findScenario`, where the
 * tablet's table comes first, so one name can stand for different steps on another device. Most
 * steps tap as a trader would; others speak straight to the session or the view factory.
 */
#include "shot/Scenarios.h"

#include <algorithm>
#include <iterator>
#include <set>
#include <stdexcept>

#include "broker/Broker.h"
#include "chart/elements/manager/ChartIndicatorCollection.h"
#include "config/options/OptionId.h"
#include "config/options/Options.h"
#include "driver/ClientDriver.h"
#include "driver/DirectChart.h"
#include "driver/DirectOrders.h"
#include "driver/DrawingSteps.h"
#include "mobile/chart/screen/ChartViewController.h"
#include "mobile/chart/templates/ChartTemplateSerializer.h"
#include "mobile/screens/IViewFactory.h"
#include "mobile/settings/information/CrashReportDialogController.h"
#include "mobile/shell/IdleLogoutWarningController.h"
#include "mobile/shell/OptionalMessagePopupController.h"
#include "mobile/shell/TradingApplication.h"
#include "mobile/trading/stops/TradeStopLimitDialogController.h"
#include "model/FXDataModel.h"
#include "model/commands/TradingCommandBunch.h"
#include "model/tables/Table.h"
#include "net/session/ICommandFactory.h"
#include "net/session/ITradingSession.h"
#include "shot/ChartToolSteps.h"
#include "stage/Component.h"
#include "ui/format/AmountMode.h"

namespace shot {

namespace {

using namespace driver::literals;

using driver::ClientDriver;
using driver::DirectOrders;

// Goes straight to the session and not through an order ticket, so the screen that is open stays
// open. The advance lets the position arrive, since callers read it or tap its row right
// afterwards.
void buy(ClientDriver& trader) {
    DirectOrders::session().sendCommand(DirectOrders::marketBuy(10));
    trader.advance(2000);
}

// The one that the scenario has opened.
model::RowRef latestPosition() {
    // Takes the last row, so with three open positions it is the one at index 2. There must be an
    // open position, which is why `buy` comes earlier on every way that leads here.
    const auto& positions = DirectOrders::session().dataModel().openPositions()->rows();
    return positions.getRow(static_cast<std::ptrdiff_t>(positions.length()) - 1);
}

// Three entry orders, two of which are an OCO pair.
void placeEntries(ClientDriver& trader) {
    const auto order = [](model::MarketSide side) { return DirectOrders::entryOrder(side, 10, 0.0123); };
    // The pair has to travel as one bunch; sent singly, the two would be plain entry orders like
    // the third.
    const auto pair = DirectOrders::commands().createOCOBulk();
    pair->addCommand(order(model::MarketSide::BUY));
    pair->addCommand(order(model::MarketSide::SELL));
    DirectOrders::session().sendBunch(pair);
    // Gives the pair time to arrive before the single order follows it.
    trader.advance(1000);
    DirectOrders::session().sendCommand(order(model::MarketSide::BUY));
    trader.advance(2000);
}

// Needs the news page to be open. The topic is the text as the opened combo shows it, so callers
// pass a translated one.
void chooseTopic(ClientDriver& trader, std::string_view topic) {
    trader.tapControl("feedCombo");
    trader.tapText(topic);
}

// Needs a chart with its customize button in reach. It serves both the choice of new indicators
// and, once some are added, the list of them.
void openIndicators(ClientDriver& trader) {
    trader.advance(1500);
    trader.tapControl("customizeButton");
    trader.tapText("LbIndicators"_text);
}

// Finds the entry by its short name and the bracket after it: "BB" matches a text that begins with
// "BB (" but not one that begins with "BBX (". The texts are fetched once, before the first tap.
void tickIndicator(ClientDriver& trader, const std::string& id) {
    trader.enter("filterInput", id);
    // The list must be drawn with the new filter before its texts are read.
    trader.frame();
    for (const auto& text : trader.everything()) {
        if (text.starts_with(id + " (")) trader.tapAt(trader.visibleText(text));
    }
}

// As another device does it while the trader's page is open.
void setAndRemoveStop(ClientDriver& trader) {
    // The row is kept for both commands, so the stop is removed from the very position that got
    // it.
    const auto position = latestPosition();
    // Below the price, where the stop of a bought position belongs: a close of 1.1000 gives
    // 1.0950.
    const double rate = position->getNumber("close") - 0.0050;
    DirectOrders::session().sendCommand(DirectOrders::commands().changeStopLimit(
        {.row = position, .isStop = true, .rate = rate, .trailingStep = 0}));
    // The stop has to be in place before it can be deleted; the second advance lets the open page
    // react to its removal.
    trader.advance(2000);
    DirectOrders::session().sendCommand(DirectOrders::commands().deleteStopLimit(position, true));
    trader.advance(2000);
}

// As a chart opens it when a line was dropped.
void showQuickStop(ClientDriver& trader) {
    // The dialog works on a selected row, and the main screen alone brings no position, so one is
    // bought first.
    buy(trader);
    auto& application = mobile::TradingApplication::instance();
    const auto dialog = application.viewFactory().quickTradeStop();
    // The row goes in before the dialog is shown, so that it opens with its position known.
    dialog->addSelectedRow(latestPosition());
    application.viewFactory().showDialog(dialog);
    trader.advance(1000);
}

// A double tap, in a corner that no element reaches.
void maximizeChart(ClientDriver& trader) {
    // Measured from the bar's corner and not from the screen, so it fits any size of device: 10 to
    // the right and 10 above, so a corner at (0, 600) gives (10, 590).
    const auto corner = trader.control("periodsBar").localToGlobal({10, -10});
    trader.tap(corner);
    // Same point, and no advance in between, so that the two taps count as one double tap.
    trader.tap(corner);
    trader.advance(500);
}

// A position with a stop and a limit, and the indicators that a trader might watch it with.
void showFullChart(ClientDriver& trader) {
    const auto position = latestPosition();
    // The close is read anew in each pass, since the price may have moved during the advance. With
    // a close of 1.1000 both times, the stop lands at 1.0988 and the limit at 1.1012.
    for (const bool stop : {true, false}) {
        const double rate = position->getNumber("close") + (stop ? -0.0012 : 0.0012);
        DirectOrders::session().sendCommand(DirectOrders::commands().changeStopLimit(
            {.row = position, .isStop = stop, .rate = rate, .trailingStep = 0}));
        trader.advance(1000);
    }
    trader.tapText("BtnPeriodHour1"_text);
    trader.advance(1000);
    // Comes after the choice of the period, while the bar with the periods still stands in its
    // usual place; `maximizeChart` looks for its corner there.
    maximizeChart(trader);
    chart::IndicatorConfigs indicators;
    for (const auto* id : {"BB", "MVA", "MACD", "RSI"}) {
        indicators.push_back(driver::DirectChart::indicator(*trader, id));
        indicators.back()->areaHeight = 18;
    }
    // All four go in with one call, their heights already set.
    driver::DirectChart::controller(*trader).indicators().addIndicators(indicators);
    // Must follow the adding, or the saved elements would lack the new indicators.
    driver::DirectChart::controller(*trader).saveElements();
}

// As after some seconds without the price server.
void cutOffPrices(ClientDriver& trader) {
    auto& model = DirectOrders::session().dataModel();
    // Marks the prices as old only to learn when the next answer comes, as that clears the mark.
    // Looking every 100 finds an answer that came at 730 by 800.
    model.setOldPrices(true);
    while (model.hasOldPrices()) trader.advance(100);  // the price server is asked from time to time, and answers
    // Now an answer has just come, so the next one is as far off as it can be, and this mark lasts
    // long enough to be seen.
    model.setOldPrices(true);
    trader.advance(1200);
}

// Runs as a `prepare`, hence before the application starts: the prices stand still during the
// whole walk and not just on its last screen.
void stopMarket(broker::Broker& broker) { broker.market().setMoving(false); }

// The tool is a template argument so that `draw<tool>` is a plain function that fits
// `Scenario::steps`. This needs a tool with static storage, as a reference argument cannot name a
// local one.
template <const driver::DrawingTool& tool>
void draw(ClientDriver& trader) {
    driver::drawWith(trader, tool);
}

void listDrawings(ClientDriver& trader) {
    using Tools = driver::DrawingTools;
    for (const auto& tool : {Tools::line, Tools::horizontalLine, Tools::retracement}) {
        driver::drawWith(trader, tool);
        // Drawing leaves the properties of the new element open, as the "-properties" screens
        // show; they must be confirmed before the next tool can be used.
        trader.tapControl("FXOKButton");
        trader.advance(1000);
    }
    driver::openDrawingList(trader);
    trader.tap(trader.control("list").localToGlobal({20, 20}));  // the first check mark
}

// Takes the factory's method as a template argument and calls it on the running application, so a
// popup appears without the event that would bring it up.
// `showPopup<&mobile::IViewFactory::reconnectingPopup>` shows what `reconnectingPopup()` returns,
// with the connection intact.
template <auto make>
void showPopup(ClientDriver& trader) {
    auto& screens = mobile::TradingApplication::instance().viewFactory();
    screens.showDialog((screens.*make)());
    trader.advance(1000);
}

// Asks for the layout of the current device, so that must be settled before `prepare` or `walkTo`
// is called. It also throws for a screen that the tablet's table rules out, such as "call-us"
// there. The reference points into a static table and stays valid.
const Scenario& getScenario(std::string_view screen) {
    const auto* scenario = findScenario(screen, base::DeviceClass::current().layout);
    if (!scenario) throw std::runtime_error("There is no scenario for " + std::string(screen));
    return *scenario;
}

}  // namespace

// Built at the first call and not changed afterwards, so pointers to its entries stay valid. The
// order of entries does not matter, as they are found by name: "alerts" stands before "orders",
// where it begins. Names must be unique, since the first match wins, and each `from` must name a
// known screen, with the chain ending at an empty one; a circle would recurse without end.
const std::vector<Scenario>& scenarios() {
    static const std::vector<Scenario> all{
        {"agreement", "", [](auto& trader) { trader.advance(1000); }},
        {"login", "agreement", [](auto& trader) { trader.acceptAgreement(); }},
        {"connections", "login", [](auto& trader) { trader.tapControl("editConnectionsButton"); }},
        {"connection", "connections", [](auto& trader) { trader.tapText("Demo"); }},
        {"demo", "login",
         [](auto& trader) {
             // Fills in the whole form, because "demo-opened" adds nothing but the tap on the
             // submit button.
             trader.tapControl("buttonSignUp");
             trader.enter("editFirstName", "Ann");
             trader.enter("editFamilyName", "Lee");
             trader.enter("editEmail", "ann@example.org");
             trader.tapControl("countryCombo");
             trader.tapText("LbCallUK"_text);
         }},
        {"countries", "demo", [](auto& trader) { trader.tapControl("countryCombo"); }},
        {"demo-opened", "demo", [](auto& trader) { trader.tapControl("buttonSubmit"); }},
        {"login-failed", "login",
         [](auto& trader) {
             // Same name as on the way to "main" but another password, so only that can be the
             // cause of the refusal.
             trader.logIn("trader", "wrong");
             trader.advance(2000);
         }},
        {"sessions", "login",
         [](auto& trader) {
             // This login is offered a choice of sessions, from which "pin" picks one.
             trader.logIn("several", "practice");
             trader.advance(2000);
         }},
        {"pin", "sessions",
         [](auto& trader) {
             trader.tap(trader.visibleText("With PIN").localToGlobal({5, 5}));
             trader.tapText("BtnOk"_text);
         }},
        {"idle-logout", "login", showPopup<&mobile::IViewFactory::idleLogoutWarning>},
        {"reconnecting", "main", showPopup<&mobile::IViewFactory::reconnectingPopup>},
        {"optional-message", "login", showPopup<&mobile::IViewFactory::rateIntervalRVWarning>},
        {"main", "login",
         [](auto& trader) {
             trader.logIn("trader", "practice");
             // Longer than for a refused login, as the tables of the main screen have to fill too;
             // most other ways go on from here.
             trader.advance(5000);
         }},
        {"agreement-again", "main",
         [](auto&) { mobile::TradingApplication::instance().viewFactory().make(mobile::Screen::settingsEula); }},
        {"login-names", "main",
         [](auto& trader) {
             // Begins at "main" and not at "login", so that a login has succeeded and there is a
             // name to offer.
             mobile::TradingApplication::instance().logout();
             trader.advance(1000);
             // The word `template` is needed because the type of `trader` is a parameter of the
             // lambda.
             const auto* field = trader.template find<stage::Component>("loginEdit");
             // Aims at the right end of the field, halfway down: a field of 300 by 40 is tapped at
             // (280, 20).
             trader.tap(field->localToGlobal({field->width() - 20, field->height() / 2}));
         }},
        {"menu", "main", [](auto& trader) { trader.tapControl("accountButton"); }},
        {"settings", "menu", [](auto& trader) { trader.tapText("BtnSettings"_text); }},
        {"options", "settings", [](auto& trader) { trader.tapText("OLgeneral"_text); }},
        {"symbols", "settings",
         [](auto& trader) {
             trader.tapText("TTxtSymbols"_text);
             trader.tapText("GBP/USD");
         }},
        {"account-bar", "settings", [](auto& trader) { trader.tapText("LbAccountBar"_text); }},
        {"sounds", "settings", [](auto& trader) { trader.tapText("LbSounds"_text); }},
        {"call-us", "settings", [](auto& trader) { trader.tapText("LbCallUs"_text); }},
        {"about", "settings", [](auto& trader) { trader.tapText("LbAbout"_text); }},
        {"chart-options", "settings", [](auto& trader) { trader.tapText("OLchartView"_text); }},
        {"crash", "main",
         [](auto& trader) {
             // Opens the dialog directly, so nothing has to crash for it.
             mobile::CrashReportDialogController::open();
             trader.advance(500);
         }},
        {"report", "menu", [](auto& trader) { trader.tapText("TitleReport"_text); }},
        {"notifications", "menu", [](auto& trader) { trader.tapText("BtnNotifications"_text); }},
        {"deposit", "menu", [](auto& trader) { trader.tapText("LbDepositFunds"_text); }},
        {"deposit-address", "deposit",
         [](auto& trader) {
             trader.tapText("BtnAccept"_text);
             trader.typeNumber("amountEdit", "1000");
         }},
        {"deposit-edit-address", "deposit-address", [](auto& trader) { trader.tapText("BtnEdit"_text); }},
        {"deposit-payment", "deposit-address",
         [](auto& trader) {
             // "deposit-receipt" goes on from here and only submits, so the card's fields must be
             // complete by now. It does not pass through "deposit-expiry", so the date stays as
             // the form has it.
             trader.tapText("BtnContinue"_text);
             trader.advance(1000);
             trader.typeNumber("editCardNumber", "4111111111111111");
             trader.typeNumber("editCVC", "123");
         }},
        {"deposit-expiry", "deposit-payment", [](auto& trader) { trader.tapControl("datePickerExpiration"); }},
        {"deposit-receipt", "deposit-payment", [](auto& trader) { trader.tapText("BtnSubmit"_text); }},
        {"transfer", "menu", [](auto& trader) { trader.tapText("LbACHDeposit"_text); }},
        {"transfer-payment", "transfer",
         [](auto& trader) {
             trader.tapText("BtnAccept"_text);
             trader.typeNumber("amountEdit", "1000");
             trader.typeNumber("editRoutingNumber", "011000015");
             trader.typeNumber("editBankAccountNumber", "000123456789");
         }},
        {"transfer-receipt", "transfer-payment", [](auto& trader) { trader.tapText("BtnSubmit"_text); }},
        {"transfer-declined", "transfer-payment",
         [](auto& trader) {
             // Replaces the account number that "transfer-payment" has typed. The rest of the form
             // is the same as for "transfer-receipt", so this number alone decides the outcome.
             trader.typeNumber("editBankAccountNumber", "000111111113");
             trader.tapText("BtnSubmit"_text);
         }},
        {"alerts", "orders",
         [](auto& trader) {
             buy(trader);
             // The tab can be tapped because "orders" has already scrolled to the last ones.
             trader.tapText("TabAlerts"_text);
         }},
        {"symbol", "main", [](auto& trader) { trader.tapText("EUR/USD"); }},
        {"positions", "main",
         [](auto& trader) {
             // The purchase comes first, so that the table has the row which "position" taps.
             buy(trader);
             trader.tapText("TabPositions"_text);
         }},
        {"old-positions", "positions", cutOffPrices, stopMarket},
        {"old-summary", "summary", cutOffPrices, stopMarket},
        {"old-position", "position", cutOffPrices, stopMarket},
        {"protected-positions", "positions",
         [](auto& trader) {
             // Uses the position that "positions" has bought, so nothing is bought here a second
             // time.
             const auto position = latestPosition();
             for (const bool stop : {true, false}) {
                 const double rate = position->getNumber("close") + (stop ? -0.0012 : 0.0012);
                 DirectOrders::session().sendCommand(DirectOrders::commands().changeStopLimit(
                     {.row = position, .isStop = stop, .rate = rate, .trailingStep = 0}));
                 trader.advance(1000);
             }
             // Leaves more time after both changes, so that the table shows the stop and the limit
             // together.
             trader.advance(3000);
         }},
        {"summary", "main",
         [](auto& trader) {
             buy(trader);
             trader.tapText("TabSummary"_text);
         }},
        {"summary-details", "summary", [](auto& trader) { trader.tapText("EUR/USD"); }},
        {"close-all", "summary-details", [](auto& trader) { trader.tapControl("closeAllCmd"); }},
        {"indicator-select", "symbol",
         [](auto& trader) {
             openIndicators(trader);
             // Each call types its own filter over the last one; the tick on "ATR" has to outlive
             // the filter for "BB".
             for (const auto* id : {"ATR", "BB"}) tickIndicator(trader, id);
             // Replaces "BB" with a wider filter, so that the list is not left with a single
             // match.
             trader.enter("filterInput", "a");
         }},
        {"indicator", "indicator-select",
         [](auto& trader) {
             // The button that leads on has another name on a phone than elsewhere. From the next
             // tap on, both devices share their steps again.
             trader.tapControl(base::DeviceClass::current().isPhone() ? "nextButton" : "submitButton");
             trader.tapControl("nextButton");
         }},
        {"indicators-added", "indicator", [](auto& trader) { trader.tapControl("submitButton"); }},
        {"indicator-list", "indicators-added",
         [](auto& trader) {
             // The same taps as for "indicator-select", but the chart now has indicators, so they
             // lead to the list of those.
             openIndicators(trader);
             const auto& list = trader.control("list");
             trader.tap(list.localToGlobal({25, 20}));
             trader.advance(500);
         }},
        {"oco", "symbol", [](auto& trader) { trader.tapControl("ocoCmd"); }},
        {"fifo-main", "login",
         [](auto& trader) {
             // Branches off at "login", as it needs another account than "main". The purchase
             // belongs here because the screens that follow all work on an open position.
             trader.logIn("fifo");
             trader.advance(5000);
             buy(trader);
         }},
        {"close-by-open", "fifo-main",
         [](auto& trader) {
             for (const auto& text :
                  driver::ClientDriver::Texts{"TabPositions"_text, "EUR/USD", "BtnCloseTrade"_text})
                 trader.tapText(text);
         }},
        {"net-summary", "fifo-main",
         [](auto& trader) {
             for (const auto& text : driver::ClientDriver::Texts{"TabSummary"_text, "EUR/USD"})
                 trader.tapText(text);
         }},
        {"net-stop", "net-summary", [](auto& trader) { trader.tapControl("netStop"); }},
        {"net-limit", "net-summary", [](auto& trader) { trader.tapControl("netLimit"); }},
        {"position", "positions", [](auto& trader) { trader.tapText("EUR/USD"); }},
        {"chart", "symbol", maximizeChart},
        {"chart-crosshair", "chart-full", showCrosshair},
        {"chart-ruler", "chart", holdRuler},
        {"chart-fibonacci", "chart", holdRetracement},
        {"chart-trend-line", "chart", holdTrendLine},
        {"high-low", "symbol", showHighAndLow},
        {"public-note", "login",
         [](auto& trader) {
             trader.tapControl("ratesButton");
             // The note itself does not need this time, but "public-rates" closes it and shows
             // what lies below.
             trader.advance(5000);  // until the rates beneath it have come
         }},
        {"public-rates", "public-note",
         [](auto& trader) {
             trader.tapText("BtnCloseWindow"_text);
             trader.advance(11000);
         }},
        {"public-symbol", "public-rates",
         [](auto& trader) {
             trader.tapText("EUR/USD");
             trader.advance(1500);
         }},
        {"chart-full", "position", showFullChart},
        {"chart-menu", "symbol", [](auto& trader) { trader.tapControl("customizeButton"); }},
        {"chart-menu-end", "chart-menu",
         [](auto& trader) {
             // Drags the menu upwards by one of its entries. The advance lets it come to rest
             // before "chart-template" looks for an entry near the end.
             trader.drag(trader.visibleText("LbChartAutoScale"_text), {0, -400}, 48);
             trader.advance(3000);
         }},
        {"chart-template", "chart-menu-end",
         [](auto& trader) {
             // Writes through the application's own file port, so that the dialog finds these
             // templates; hence they are stored before it opens.
             mobile::ChartTemplateSerializer store(mobile::TradingApplication::instance().ports().files);
             for (const auto* name : {"Bands intraday", "Clean candles", "Daily pivots"})
                 std::ignore = store.saveTemplate({.name = name});
             trader.tapText("LbSaveChartTemplate"_text);
             trader.tapAt(trader.visibleText("Bands intraday"));
         }},
        {"chart-periods", "settings", [](auto& trader) { trader.tapText("LbChartPeriods"_text); }},
        {"chart-shortcuts", "settings", [](auto& trader) { trader.tapText("LbChartShortcuts"_text); }},
        {"line-properties", "chart", draw<driver::DrawingTools::line>},
        {"horizontal-line-properties", "chart", draw<driver::DrawingTools::horizontalLine>},
        {"vertical-line-properties", "chart", draw<driver::DrawingTools::verticalLine>},
        {"arrow-properties", "chart", draw<driver::DrawingTools::arrow>},
        {"rectangle-properties", "chart", draw<driver::DrawingTools::rectangle>},
        {"ellipse-properties", "chart", draw<driver::DrawingTools::ellipse>},
        {"retracement-properties", "chart", draw<driver::DrawingTools::retracement>},
        {"expansion-properties", "chart", draw<driver::DrawingTools::expansion>},
        {"line-styles", "line-properties", [](auto& trader) { trader.tapControl("styleCombo"); }},
        {"line-position", "line-properties", [](auto& trader) { trader.tapText("TabTitlePosition"_text); }},
        {"line-dates", "line-position", [](auto& trader) { trader.tapControl("startDateCombo"); }},
        {"retracement-level", "retracement-properties",
         [](auto& trader) {
             trader.tapAt(trader.visibleText("0.764"));
             trader.tapText("BtnEdit"_text);
         }},
        {"retracement-pad", "retracement-level", [](auto& trader) { trader.tapControl("valueEdit"); }},
        {"retracement-parameters", "retracement-properties",
         [](auto& trader) { trader.tapText("TabTitleParameters"_text); }},
        {"retracement-points", "retracement-properties",
         [](auto& trader) { trader.tapText("LbTrendLineTab"_text); }},
        {"expansion-points", "expansion-properties", [](auto& trader) { trader.tapText("LbTrendLineTab"_text); }},
        {"drawings", "chart", listDrawings},
        {"drawings-page", "drawings",
         [](auto& trader) {
             // Kept in a variable because the search needs both ends of one list, and `last`
             // points into it.
             const auto texts = trader.everything();  // their names are in the trader's language
             // "drawings" has drawn a line, a horizontal line and a retracement, each the first of
             // its kind, so their names end in " 1" in any language. Searching backwards finds the
             // last of them.
             const auto last =
                 std::find_if(texts.rbegin(), texts.rend(), [](auto& text) { return text.ends_with(" 1"); });
             trader.tapAt(trader.visibleText(*last));
         }},
        {"chart-calendar", "chart",
         [](auto& trader) {
             trader.tapText("BtnPeriodHour4"_text);
             trader.advance(1000);
             driver::DirectChart::addIndicator(*trader, "NEWS");
         }},
        {"market-order", "symbol", [](auto& trader) { trader.tapControl("marketBuyCmd"); }},
        {"number-pad", "market-order",
         [](auto& trader) {
             // The check box comes first, since the rate can be edited only once the stop is
             // switched on.
             for (const auto* id : {"stopCheck", "stopRateEdit"}) trader.tapControl(id);
         }},
        {"money-per-point-order", "symbol",
         [](auto& trader) {
             // Set before the ticket opens, so that it comes up in this mode and the 50 is taken
             // as money per point.
             config::Options::setValue(config::OptionId::AmountMode, static_cast<int>(ui::AmountMode::PointTrade));
             trader.tapControl("marketBuyCmd");
             trader.typeNumber("amountCombo", "50");
         }},
        {"entry-order", "symbol", [](auto& trader) { trader.tapText("BtnCreateEntryOrder"_text); }},
        {"orders", "main",
         [](auto& trader) {
             placeEntries(trader);
             // The tab lies among the last ones and has to be brought into view before it can be
             // tapped.
             trader.showLastTabs();
             trader.tapText("TabOrders"_text);
         }},
        {"live-news", "main",
         [](auto& trader) {
             trader.showLastTabs();
             trader.tapText("TabNews"_text);
         }},
        {"news", "live-news", [](auto& trader) { chooseTopic(trader, "LbNewsAll"_text); }},
        {"videos", "live-news", [](auto& trader) { chooseTopic(trader, "LbVideos"_text); }},
        {"calendar", "live-news", [](auto& trader) { chooseTopic(trader, "LbEventsCalendar"_text); }},
        {"calendar-filter", "calendar", [](auto& trader) { trader.tapControl("filterButton"); }},
        {"calendar-event", "calendar", [](auto& trader) { trader.tapAt(trader.visibleText("Rate decision")); }},
        {"calendar-reminder", "calendar",
         [](auto& trader) {
             trader.tapAt(trader.visibleText("Rate decision"));  // it is still to come
             trader.tapText("BtnSetReminder"_text);
             trader.tapText("LbReminder15MinBefore"_text);
         }},
        {"reminders", "calendar-reminder",
         [](auto& trader) {
             // Goes back past the pages that the reminder was set on, and only then opens the list
             // of reminders directly, not by way of the settings.
             for (const auto& text : {"BtnBack"_text, "BtnBack"_text}) trader.tapText(text);
             mobile::TradingApplication::instance().viewFactory().make(mobile::Screen::settingsCalendarReminders);
             trader.advance(1000);
             trader.tapText("BtnSelectAll"_text);
         }},
        {"order", "orders", [](auto& trader) { trader.tapText("EUR/USD"); }},
        {"change-order", "order", [](auto& trader) { trader.tapText("BtnChangeOrder"_text); }},
        {"order-stop", "order", [](auto& trader) { trader.tapText("BtnNewTradeStop"_text); }},
        {"order-sent", "market-order",
         [](auto& trader) {
             trader.tapText("BtnSubmit"_text);
             trader.advance(1000);
         }},
        {"close-position", "position", [](auto& trader) { trader.tapText("BtnCloseTrade"_text); }},
        {"closed-positions", "close-position",
         [](auto& trader) {
             trader.tapText("BtnSubmit"_text);
             trader.advance(2000);
             trader.tapText("TabClosedPositions"_text);
             // The first advance waits for the position to be closed, this one for the table of
             // closed positions to fill.
             trader.advance(5000);
         }},
        {"closed-position", "closed-positions", [](auto& trader) { trader.tapText("EUR/USD"); }},
        {"position-stop", "position", [](auto& trader) { trader.tapText("BtnNewTradeStop"_text); }},
        {"position-limit", "position", [](auto& trader) { trader.tapText("BtnNewTradeLimit"_text); }},
        {"quick-stop", "main", showQuickStop},
        {"stop-removed", "position-stop",
         [](auto& trader) {
             // The stop comes and goes while the trader's own stop dialog is open.
             // "quick-stop-removed" does the same to the quick dialog, but leaves the outcome on
             // the screen.
             setAndRemoveStop(trader);
             trader.tapText("BtnOk"_text);
         }},
        {"quick-stop-removed", "quick-stop", setAndRemoveStop},
        {"invalid-stop", "market-order",
         [](auto& trader) {
             trader.check("stopCheck");
             trader.typeNumber("stopRateEdit", "1.2");
         }},
        {"dealer", "market-order",
         [](auto& trader) {
             trader.tapText("BtnSubmit"_text);
             trader.advance(1000);
         },
         [](auto& broker) {
             // The 60 seconds outlast the short advance in the steps, so the order is still with
             // the dealer when the screen is reached.
             broker.dealer().intervene({broker::Dealer::Answer::Kind::fill, std::chrono::seconds(60)});
         }},
        {"requote", "market-order",
         [](auto& trader) {
             trader.tapText("BtnSubmit"_text);
             // Long enough for the dealer's answer to come back, unlike in "dealer", where it must
             // still be awaited.
             trader.advance(7000);
         },
         [](auto& broker) { broker.dealer().intervene({broker::Dealer::Answer::Kind::requote}); }},
    };
    return all;
}

// On a tablet its own entry decides alone, even when it has no steps. So "call-us" is null there
// but found on a phone, "symbol" gives the tablet's own steps, and "login", which only the common
// table has, is the same for both.
const Scenario* findScenario(std::string_view screen, base::LayoutKind layout) {
    if (layout == base::LayoutKind::tablet) {
        const auto own = std::ranges::find(tabletScenarios(), screen, &Scenario::screen);
        if (own != tabletScenarios().end()) return own->steps ? &*own : nullptr;
    }
    const auto found = std::ranges::find(scenarios(), screen, &Scenario::screen);
    return found == scenarios().end() ? nullptr : &*found;
}

// Works from the start of the chain to its end, so where two screens set the same thing, the later
// one wins. Most have nothing to prepare: for "old-position" only the last of the chain stops the
// market.
void prepare(std::string_view screen, broker::Broker& broker) {
    const auto& scenario = getScenario(screen);
    if (!scenario.from.empty()) prepare(scenario.from, broker);
    if (scenario.prepare) scenario.prepare(broker);
}

// Goes back to the start before it takes a step. For "positions" it runs and reports "agreement",
// "login", "main" and "positions", in that order.
void walkTo(std::string_view screen, ClientDriver& trader, const OnScreen& onScreen) {
    const auto& scenario = getScenario(screen);
    if (!scenario.from.empty()) walkTo(scenario.from, trader, onScreen);
    // There are always steps to call, as `findScenario` gives null for an entry without them.
    scenario.steps(trader);
    // Lets the screen settle before it is reported, and before the next steps build on it.
    trader.advance(1000);
    if (onScreen) onScreen(screen);
}

// Collects every screen of that layout and takes away those where another one begins. "chart-full"
// drops out because "chart-crosshair" starts from it, while "chart-crosshair" itself stays.
std::vector<std::string_view> lastScreens(base::LayoutKind layout) {
    std::set<std::string_view> all, passed;
    for (const auto* list : {&scenarios(), &tabletScenarios()}) {
        for (const auto& each : *list) {
            // Looks the name up again and does not use `each`, which may be the other layout's
            // entry. A name in both tables comes by twice, but the sets keep it once.
            const auto* scenario = findScenario(each.screen, layout);
            if (!scenario) continue;
            all.insert(scenario->screen);
            // The empty `from` of "agreement" gets in here too. It does no harm, since no screen
            // has an empty name.
            passed.insert(scenario->from);
        }
    }
    std::vector<std::string_view> last;
    // Needs both ranges sorted, which a `std::set` guarantees. The result is therefore in
    // alphabetical order.
    std::ranges::set_difference(all, passed, std::back_inserter(last));
    return last;
}

}  // namespace shot
