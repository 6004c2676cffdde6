// What this folder brings into the application.
#include "mobile/trading/stops/StopScreens.h"

#include "mobile/shell/Registries.h"
#include "mobile/trading/stops/EntryStopLimitDialogController.h"
#include "mobile/trading/stops/NetStopLimitDialogController.h"
#include "mobile/trading/stops/QuickOrderPopupView.h"
#include "mobile/trading/stops/StopLimitViews.h"
#include "mobile/trading/stops/TradeStopLimitDialogController.h"
#include "stage/styles/Look.h"
#include "stage/styles/StyleSheet.h"

namespace mobile {

namespace {

// The selector has to match the style name that the forms give to the labelGrossPL label.
constexpr stage::StyleRow stopRows[] = {
    {".profitAtRate", "fontWeight", "medium"},
    {".profitAtRate", "fontSize", 15, 22, 30},
};

// Used as the preset of a screen. It is a template because the registry wants a function for the
// controller type of that screen. The choice has to be made before createControllers(), which
// reads it to decide which side gets the editor.
template <class Controller>
void forStop(Controller& controller) {
    controller.setStopChecked(true);
}
template <class Controller>
void forLimit(Controller& controller) {
    controller.setLimitChecked(true);
}

}  // namespace

// Adds the styles and twelve screens: trade, entry and net, each with a stop and a limit, and each
// of these as a page and as a quick popup. The preset must fit the view: a controller set to stop
// looks for the trailing controls, which the limit views do not have.
void registerStops(const Registries& registries) {
    registries.styles.add(stopRows);
    using Trade = TradeStopLimitDialogController;
    using Entry = EntryStopLimitDialogController;
    using Net = NetStopLimitDialogController;
    // A page names two views, the phone's first and then the tablet's.
    registries.screens.addPerLayout<Trade, phone::TradeStopView, tablet::TradeStopView>(
        Screen::tradeStop, "Trade Stop", {.preset = forStop<Trade>});
    registries.screens.addPerLayout<Trade, phone::TradeLimitView, tablet::TradeLimitView>(
        Screen::tradeLimit, "Trade Limit", {.preset = forLimit<Trade>});
    // A popup has a single view for all layouts, and the same two popup classes serve trade, entry
    // and net screens.
    registries.screens.add<Trade, QuickStopOrderPopupView>(Screen::quickTradeStop, "Quick Trade Stop",
                                                           {.preset = forStop<Trade>});
    registries.screens.add<Trade, QuickLimitOrderPopupView>(Screen::quickTradeLimit, "Quick Trade Limit",
                                                            {.preset = forLimit<Trade>});
    registries.screens.addPerLayout<Entry, phone::EntryStopView, tablet::EntryStopView>(
        Screen::entryStop, "Entry Stop", {.preset = forStop<Entry>});
    registries.screens.addPerLayout<Entry, phone::EntryLimitView, tablet::EntryLimitView>(
        Screen::entryLimit, "Entry Limit", {.preset = forLimit<Entry>});
    registries.screens.add<Entry, QuickStopOrderPopupView>(Screen::quickEntryStop, "Quick Entry Stop",
                                                           {.preset = forStop<Entry>});
    registries.screens.add<Entry, QuickLimitOrderPopupView>(Screen::quickEntryLimit, "Quick Entry Limit",
                                                            {.preset = forLimit<Entry>});
    registries.screens.addPerLayout<Net, phone::NetStopView, tablet::NetStopView>(Screen::netStop, "Net Stop",
                                                                                  {.preset = forStop<Net>});
    registries.screens.addPerLayout<Net, phone::NetLimitView, tablet::NetLimitView>(Screen::netLimit, "Net Limit",
                                                                                    {.preset = forLimit<Net>});
    // The shared popup starts with the title of a trade stop and a check box for pips;
    // NetStopLimitDialogController::labelPopup() changes the title and hides the box.
    registries.screens.add<Net, QuickStopOrderPopupView>(Screen::quickNetStop, "Quick Net Entry Stop",
                                                         {.preset = forStop<Net>});
    registries.screens.add<Net, QuickLimitOrderPopupView>(Screen::quickNetLimit, "Quick Net Entry Limit",
                                                          {.preset = forLimit<Net>});
}

}  // namespace mobile
