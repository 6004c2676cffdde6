/*
 * Knows how to bring a freshly started client to a named screen. Each road names the screen it
 * starts from and the steps from there, so the table forms a tree with the agreement at its root,
 * and walkTo() follows it recursively from the root down. Some roads also need the broker set up:
 * prepare() does this along the same path and has to run before the walk, or the broker would
 * answer an order in its usual way. Steps that need the login work on the application's single
 * instance.
 */
#include "shot/Roads.h"

#include <algorithm>
#include <stdexcept>

#include "broker/Broker.h"
#include "mobile/screens/IViewFactory.h"
#include "mobile/shell/IdleLogoutWarningController.h"
#include "mobile/shell/OptionalMessagePopupController.h"
#include "mobile/shell/TradingApplication.h"
#include "mobile/trading/stops/TradeStopLimitDialogController.h"
#include "model/FXDataModel.h"
#include "model/commands/TradingCommandBunch.h"
#include "model/offer/Offer.h"
#include "model/tables/Table.h"
#include "net/session/ICommandFactory.h"
#include "net/session/ITradingPlatform.h"
#include "net/session/ITradingSession.h"
#include "stage/Component.h"
#include "stage/fakes/StageDriver.h"

namespace shot {

namespace {

// A missing text throws, so a walk stops at the step that went wrong instead of going on from
// another screen. The 600 ms let the screen react before the next step looks at it.
void tapText(stage::StageDriver& trader, std::string_view text) {
    auto* target = trader.findText(text);
    if (!target) throw std::runtime_error("There is no \"" + std::string(text) + "\" on the screen");
    trader.tap(*target);
    trader.advance(600);
}

// The tap gives the field the focus, which is where the typed text goes.
void enter(stage::StageDriver& trader, std::string_view fieldId, std::string_view text) {
    auto* field = trader.find<stage::Component>(fieldId);
    if (!field) throw std::runtime_error("There is no field " + std::string(fieldId));
    trader.tap(*field);
    trader.type(text);
}

// Somebody who trades with this client from elsewhere than its pages.
void buy(stage::StageDriver& trader) {
    // The order goes straight to the session of the last login, past the screens, so this works
    // only on roads that come after "main".
    const auto& login = mobile::TradingApplication::instance().lastLogin();
    auto& model = login.session->dataModel();
    const auto accountId = model.accounts()->getRow(0)->getString("accountId");
    const auto offer = model.offers()->findRow("currency", "EUR/USD");
    net::MarketOrderTerms terms;
    terms.accountId = accountId;
    terms.symbol = "EUR/USD";
    terms.side = model::MarketSide::BUY;
    terms.rate = offer->getNumber("buy");
    // Ten trading units, so 10000 when a unit is 1000. The cast to a reference throws if the row
    // is not an offer.
    terms.amount = 10 * dynamic_cast<const model::Offer&>(*offer).tradingUnitSize();
    terms.execution = model::ExecutionType::ATBEST;
    terms.timeInForce = model::TimeInForceType::GTC;
    login.session->sendCommand(login.platform->commandFactory().openTrade(terms));
    // Time for the broker to execute the order and for the tables to show the position, on which
    // the next taps rely.
    trader.advance(2000);
}

// Three waiting orders, two of which hang together.
void placeEntries(stage::StageDriver& trader) {
    const auto& login = mobile::TradingApplication::instance().lastLogin();
    auto& model = login.session->dataModel();
    const auto accountId = model.accounts()->getRow(0)->getString("accountId");
    const auto offer = model.offers()->findRow("currency", "EUR/USD");
    auto& commands = login.platform->commandFactory();
    // A buy is placed 0.0123 below the current rate and a sell 0.0123 above it: with a rate of
    // 1.1000 that is 1.0877 and 1.1123. Both wait, as the market would have to move there first.
    const auto makeOrder = [&](model::MarketSide side) {
        net::EntryOrderTerms terms;
        terms.accountId = accountId;
        terms.symbol = "EUR/USD";
        terms.side = side;
        terms.rate = offer->getNumber("buy") + (side == model::MarketSide::BUY ? -0.0123 : 0.0123);
        terms.amount = 10 * dynamic_cast<const model::Offer&>(*offer).tradingUnitSize();
        terms.timeInForce = model::TimeInForceType::GTC;
        return commands.createEntryOrder(terms);
    };
    // One cancels the other in this pair, so both must go out together in one bunch. The third
    // order is sent alone and is independent of them.
    const auto pair = commands.createOCOBulk();
    pair->addCommand(makeOrder(model::MarketSide::BUY));
    pair->addCommand(makeOrder(model::MarketSide::SELL));
    login.session->sendBunch(pair);
    trader.advance(1000);
    login.session->sendCommand(makeOrder(model::MarketSide::BUY));
    trader.advance(2000);
}

// As a chart opens it when a line was dropped.
void showQuickStop(stage::StageDriver& trader) {
    // The dialog needs a position to work on; without this purchase the table might have no row 0.
    buy(trader);
    auto& application = mobile::TradingApplication::instance();
    const auto dialog = application.viewFactory().quickTradeStop();
    dialog->addSelectedRow(application.session()->dataModel().openPositions()->getRow(0));
    application.viewFactory().showDialog(dialog);
    trader.advance(1000);
}

// The method that makes the popup is a template argument, so each instance is a plain function
// that fits into the table as a road's steps.
template <auto make>
void showPopup(stage::StageDriver& trader) {
    auto& screens = mobile::TradingApplication::instance().viewFactory();
    screens.showDialog((screens.*make)());
    trader.advance(1000);
}

// For callers that can't go on without a road: where findRoad() gives null, this throws with the
// name of the screen.
const Road& getRoad(std::string_view screen) {
    const auto* road = findRoad(screen);
    if (!road) throw std::runtime_error("Nobody knows the way to " + std::string(screen));
    return *road;
}

}  // namespace

// Built at the first call and not changed afterwards, so pointers and references to its entries
// stay valid. The name in "from" must be the screen of another entry, and following these names
// must end at one with an empty "from", or the recursion would not end.
const std::vector<Road>& roads() {
    static const std::vector<Road> all{
        {"agreement", "", [](auto& trader) { trader.advance(1000); }},
        {"login", "agreement",
         [](auto& trader) {
             tapText(trader, "I have read and accept the agreement");
             // The agreement has two pages, and each wants its own tap.
             for (int page = 0; page < 2; ++page) tapText(trader, "Accept");
         }},
        {"login-failed", "login",
         [](auto& trader) {
             enter(trader, "loginEdit", "trader");
             enter(trader, "passwordEdit", "wrong");
             tapText(trader, "Log in");
             trader.advance(2000);
         }},
        {"sessions", "login",
         [](auto& trader) {
             enter(trader, "loginEdit", "several");
             enter(trader, "passwordEdit", "practice");
             tapText(trader, "Log in");
             trader.advance(2000);
         }},
        {"pin", "sessions",
         [](auto& trader) {
             // Drags the list up by 200, to bring the entry with the PIN into reach before it is
             // tapped.
             trader.drag(*trader.findText("Polled"), {0, -200});
             trader.advance(1500);
             trader.tap(trader.findText("With PIN")->localToGlobal({5, 5}));
             tapText(trader, "OK");
         }},
        {"idle-logout", "login", showPopup<&mobile::IViewFactory::idleLogoutWarning>},
        {"reconnecting", "login", showPopup<&mobile::IViewFactory::reconnectingPopup>},
        {"optional-message", "login", showPopup<&mobile::IViewFactory::rateIntervalRVWarning>},
        {"main", "login",
         [](auto& trader) {
             enter(trader, "loginEdit", "trader");
             enter(trader, "passwordEdit", "practice");
             tapText(trader, "Log in");
             // Longer than after other taps, because the login and the loading of the tables have
             // to be over before the main screen can be used.
             trader.advance(5000);
         }},
        {"agreement-again", "main",
         [](auto&) { mobile::TradingApplication::instance().viewFactory().make(mobile::Screen::settingsEula); }},
        {"login-names", "main",
         [](auto& trader) {
             // Logging out leads back to the login form, now after a successful login. The tap
             // goes to its right end, 20 from the edge: in a field of 200 by 40 that is 180, 20.
             mobile::TradingApplication::instance().logout();
             trader.advance(1000);
             const auto* field = trader.template find<stage::Component>("loginEdit");
             trader.tap(field->localToGlobal({field->width() - 20, field->height() / 2}));
         }},
        {"symbol", "main", [](auto& trader) { tapText(trader, "EUR/USD"); }},
        {"positions", "main",
         [](auto& trader) {
             // Bought first, so that the list has a row and the roads that go on from here find
             // "EUR/USD" to tap.
             buy(trader);
             tapText(trader, "Positions");
         }},
        {"summary", "main",
         [](auto& trader) {
             buy(trader);
             tapText(trader, "Summary");
         }},
        {"position", "positions", [](auto& trader) { tapText(trader, "EUR/USD"); }},
        {"market-order", "symbol",
         [](auto& trader) { trader.tap(*trader.template find<stage::Component>("marketBuyCmd")); }},
        {"number-pad", "market-order",
         [](auto& trader) {
             // The order matters: the box is ticked first, then the rate field that belongs to it
             // is tapped, which brings up the pad.
             for (const auto* id : {"stopCheck", "stopRateEdit"}) {
                 trader.tap(*trader.template find<stage::Component>(id));
                 trader.advance(600);
             }
         }},
        {"entry-order", "symbol", [](auto& trader) { tapText(trader, "Entry order"); }},
        {"orders", "main",
         [](auto& trader) {
             placeEntries(trader);
             // The tab may lie beyond the right edge, so this scrolls until the button for it
             // disappears, which marks the end of the row. The pointer is kept throughout, so the
             // button has to remain the same component.
             for (const auto* more = trader.template find<stage::Component>("scrollRightButton");
                  more->visible();) {
                 trader.tap(*more);
                 trader.advance(1000);
             }
             tapText(trader, "Orders");
         }},
        {"order", "orders", [](auto& trader) { tapText(trader, "EUR/USD"); }},
        {"change-order", "order", [](auto& trader) { tapText(trader, "Change order"); }},
        {"order-stop", "order", [](auto& trader) { tapText(trader, "Add stop"); }},
        {"order-sent", "market-order",
         [](auto& trader) {
             // Sends the order filled in on the market order page, then waits a second for the
             // answer.
             tapText(trader, "Submit");
             trader.advance(1000);
         }},
        {"close-position", "position", [](auto& trader) { tapText(trader, "Close"); }},
        {"closed-positions", "close-position",
         [](auto& trader) {
             // Closes the position that the road to "positions" has bought, so the list of closed
             // ones has at least this entry when it is opened.
             tapText(trader, "Submit");
             trader.advance(2000);
             tapText(trader, "Closed");
             trader.advance(5000);
         }},
        {"closed-position", "closed-positions", [](auto& trader) { tapText(trader, "EUR/USD"); }},
        {"position-stop", "position", [](auto& trader) { tapText(trader, "Add stop"); }},
        {"position-limit", "position", [](auto& trader) { tapText(trader, "Add limit"); }},
        {"quick-stop", "main", showQuickStop},
        {"dealer", "market-order",
         [](auto& trader) {
             // The prepared dealer takes 60 seconds to fill the order. The picture comes about two
             // seconds after the tap, counting the pause in walkTo(), while the client is still
             // waiting.
             tapText(trader, "Submit");
             trader.advance(1000);
         },
         [](auto& broker) {
             broker.dealer().intervene({broker::Dealer::Answer::Kind::fill, std::chrono::seconds(60)});
         }},
        {"requote", "market-order",
         [](auto& trader) {
             tapText(trader, "Submit");
             // Long enough for the dealer's requote to arrive, unlike the road above, which stops
             // while the answer is still open.
             trader.advance(7000);
         },
         [](auto& broker) { broker.dealer().intervene({broker::Dealer::Answer::Kind::requote}); }},
    };
    return all;
}

// Null for a name that is not in the table. The pointer leads into the static table, so it may be
// kept.
const Road* findRoad(std::string_view screen) {
    const auto found = std::ranges::find(roads(), screen, &Road::screen);
    return found == roads().end() ? nullptr : &*found;
}

// Goes back to the root first, so a broker setting of an earlier road is made before that of a
// later one. Roads without such a setting are passed over.
void prepare(std::string_view screen, broker::Broker& broker) {
    const auto& road = getRoad(screen);
    if (!road.from.empty()) prepare(road.from, broker);
    if (road.prepare) road.prepare(broker);
}

// For "pin" this walks agreement, login, sessions and pin, in this order. It expects a client that
// has just started, as the first road assumes the agreement is on the screen. An unknown name
// throws before anything is tapped.
void walkTo(std::string_view screen, stage::StageDriver& trader) {
    const auto& road = getRoad(screen);
    if (!road.from.empty()) walkTo(road.from, trader);
    road.go(trader);
    // A pause after each road, so that the next one, or the picture, finds the screen settled.
    trader.advance(1000);
}

}  // namespace shot
