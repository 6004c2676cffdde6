// What this folder brings into the application.
#include "mobile/Folders.h"
#include "mobile/screens/ScreenRegistry.h"
#include "mobile/trading/stops/EntryStopLimitDialogController.h"
#include "mobile/trading/stops/QuickOrderPopupView.h"
#include "mobile/trading/stops/StopLimitPages.h"
#include "mobile/trading/stops/TradeStopLimitDialogController.h"
#include "stage/StageStyles.h"

namespace mobile {

using stage::anyDensity;
using stage::anyLayout;

namespace {

constexpr stage::StyleRow stopRows[] = {
    {".profitAtRate", anyDensity, anyLayout, "fontWeight", "medium"},
    {".profitAtRate", 320, anyLayout, "fontSize", 30},
    {".profitAtRate", 240, anyLayout, "fontSize", 22},
    {".profitAtRate", 160, anyLayout, "fontSize", 15},
};

template <class Controller>
void forStop(Controller& controller) {
    controller.setStopChecked(true);
}
template <class Controller>
void forLimit(Controller& controller) {
    controller.setLimitChecked(true);
}

}  // namespace

void enterStops(ScreenRegistry& screens, stage::StyleSheet& styles) {
    styles.add(stopRows);
    using Trade = TradeStopLimitDialogController;
    using Entry = EntryStopLimitDialogController;
    screens.enter<Trade, phone::TradeStopView>(Screen::tradeStop, forStop<Trade>);
    screens.enter<Trade, phone::TradeLimitView>(Screen::tradeLimit, forLimit<Trade>);
    screens.enter<Trade, QuickStopOrderPopupView>(Screen::quickTradeStop, forStop<Trade>);
    screens.enter<Trade, QuickLimitOrderPopupView>(Screen::quickTradeLimit, forLimit<Trade>);
    screens.enter<Entry, phone::EntryStopView>(Screen::entryStop, forStop<Entry>);
    screens.enter<Entry, phone::EntryLimitView>(Screen::entryLimit, forLimit<Entry>);
    screens.enter<Entry, QuickStopOrderPopupView>(Screen::quickEntryStop, forStop<Entry>);
    screens.enter<Entry, QuickLimitOrderPopupView>(Screen::quickEntryLimit, forLimit<Entry>);
}

}  // namespace mobile
