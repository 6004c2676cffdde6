// The screens that only the tablet has, and those that it reaches by other steps than the phone.
#include "broker/Broker.h"
#include "driver/ClientDriver.h"
#include "driver/DirectOrders.h"
#include "mobile/details/RowDetailsView.h"
#include "mobile/screens/IViewFactory.h"
#include "mobile/shell/TradingApplication.h"
#include "mobile/tables/rates/SellBuyButton.h"
#include "model/FXDataModel.h"
#include "net/session/ITradingSession.h"
#include "shot/Scenarios.h"
#include "ui/controls/StatusBar.h"

namespace shot {

namespace {

using namespace driver::literals;

// The pane shows the first row without a tap.
void stay(driver::ClientDriver&) {}

// Finds objects that have no name to tap by, through their type. The index counts from 0 in the
// order in which `collect` meets them, and `at` throws if fewer are there. The reference is good
// only as long as the object itself lives.
template <class T>
T& shownObject(driver::ClientDriver& trader, std::size_t index = 0) {
    std::vector<T*> all;
    trader.collect(*trader, all);
    return *all.at(index);
}

// Only portrait has the list of rates.
void openQuickTrade(driver::ClientDriver& trader) {
    // Turns only a device that lies on its side. It is not turned back, so "quick-amount" and
    // "old-quick-trade" go on in portrait.
    if (trader->width() > trader->height()) trader.turn();
    // Each row has a sell and a buy button, so the third row holds the indices 4 and 5.
    constexpr std::size_t thirdRowsBuyPrice = 5;
    trader.tap(shownObject<mobile::SellBuyButton>(trader, thirdRowsBuyPrice));
}

}  // namespace

// An entry here hides the common one of the same name, and one without steps takes the screen away
// from the tablet. A `from` may name a screen of either table.
const std::vector<Scenario>& tabletScenarios() {
    static const std::vector<Scenario> all{
        {"symbol", "main", stay},
        {"public-symbol", "public-rates", stay},
        {"position", "positions", stay},
        {"summary-details", "summary", stay},
        {"order", "orders", stay},
        {"closed-position", "closed-positions", stay},
        {"net-summary", "fifo-main", [](auto& trader) { trader.tapText("TabSummary"_text); }},
        {"close-by-open", "fifo-main",
         [](auto& trader) {
             // Taps no row in between, as the phone must, because the first position is already
             // shown in the pane.
             trader.tapText("TabPositions"_text);
             trader.tapControl("closeByOpenCmd");
         }},
        {"time-in-force", "entry-order", [](auto& trader) { trader.tapControl("timeInForceCombo"); }},
        {"expiry", "time-in-force",
         [](auto& trader) {
             trader.tapText("CBGoodTillDate"_text);
             // The date picker can be tapped only after the choice above has taken effect.
             trader.advance(500);
             trader.tapControl("expirationDatePicker");
         }},
        {"alerts", "orders", [](auto& trader) { trader.tap(*shownObject<ui::StatusBar>(trader).actionsButton()); }},
        {"reminders", "calendar-reminder",
         [](auto& trader) {
             trader.tapText("BtnCloseWindow"_text);
             mobile::TradingApplication::instance().viewFactory().make(mobile::Screen::settingsCalendarReminders);
         }},
        {"quick-trade", "main", openQuickTrade},
        {"old-quick-trade", "quick-trade",
         [](auto& trader) {
             driver::DirectOrders::session().dataModel().setOldPrices(true);
             trader.advance(1200);
         },
         [](auto& broker) { broker.market().setMoving(false); }},
        {"quick-amount", "quick-trade", [](auto& trader) { trader.tapControl("quickAmount"); }},
        {"call-us", "settings", nullptr},  // only a phone has that page
        {"row-selector", "position",
         [](auto& trader) {
             // Maximizes the chart through the view itself, without the double tap, and gives it
             // time before the selector is tapped.
             shownObject<mobile::RowDetailsView>(trader).setChartMaximized(true);
             trader.advance(500);
             trader.tapControl("rowSelector");
         }},
    };
    return all;
}

}  // namespace shot
