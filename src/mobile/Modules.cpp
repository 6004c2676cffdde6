/*
 * Calls the register functions of the application's folders one after another, passing the same
 * Registries object to each. The calls give nothing back here, so a folder takes effect at this
 * point through what it puts into the registries. The order is the order written: where two
 * folders enter something that depends on sequence, such as a step in the life cycle, the list
 * below decides which is entered first. To add a folder, include its header here and add its call
 * to the list.
 */
#include "mobile/Modules.h"

#include "mobile/chart/ChartModule.h"
#include "mobile/chart/highlow/HighLowHistoryDialogController.h"
#include "mobile/chart/indicators/IndicatorScreens.h"
#include "mobile/chart/menu/ChartMenuScreens.h"
#include "mobile/chart/properties/ElementScreens.h"
#include "mobile/chart/trading/TradingLines.h"
#include "mobile/deposits/DepositsModule.h"
#include "mobile/details/DetailsStyles.h"
#include "mobile/feeds/FeedScreens.h"
#include "mobile/links/LinksModule.h"
#include "mobile/login/LoginScreens.h"
#include "mobile/main/MainScreens.h"
#include "mobile/menu/MenuModule.h"
#include "mobile/notifications/NotificationsModule.h"
#include "mobile/publicRates/PublicRatesScreens.h"
#include "mobile/push/PushModule.h"
#include "mobile/reports/ReportScreens.h"
#include "mobile/settings/SettingsScreens.h"
#include "mobile/settings/sounds/SoundsModule.h"
#include "mobile/shell/ShellModule.h"
#include "mobile/tables/TableStyles.h"
#include "mobile/tables/orders/OrderStyles.h"
#include "mobile/trading/TradingScreens.h"
#include "mobile/trading/dealer/DealerScreens.h"
#include "mobile/trading/entries/EntryScreens.h"
#include "mobile/trading/quick/QuickTradeStyles.h"
#include "mobile/trading/stops/StopScreens.h"
#include "mobile/web/WebScreens.h"

namespace mobile {

// An exception from one folder ends the list there: the folders above it have already entered
// themselves, and those below have not. Nothing here undoes the earlier entries, so the registries
// are then partly filled.
void registerModules(const Registries& registries) {
    registerShell(registries);
    registerLogin(registries);
    registerWeb(registries);
    registerLinks(registries);
    registerDeposits(registries);
    registerReports(registries);
    registerPush(registries);
    registerTrading(registries);
    registerQuickTrade(registries);
    registerStops(registries);
    registerEntries(registries);
    registerDealer(registries);
    registerTradingLines(registries);
    registerChartMenu(registries);
    registerElementScreens(registries);
    registerIndicatorScreens(registries);
    registerTables(registries);
    registerOrderRows(registries);
    registerNotifications(registries);
    registerMenu(registries);
    registerFeeds(registries);
    registerSettings(registries);
    registerSounds(registries);
    registerMain(registries);
    registerDetails(registries);
    registerChart(registries);
    registerHighLowHistory(registries);
    registerPublicRates(registries);
}

}  // namespace mobile
