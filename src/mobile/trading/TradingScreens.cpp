// What this folder brings into the application.
#include "mobile/trading/TradingScreens.h"

#include "mobile/screens/TradingViewId.h"
#include "mobile/shell/Registries.h"
#include "mobile/trading/close/CloseByOpenDialogController.h"
#include "mobile/trading/close/CloseTradeDialogController.h"
#include "mobile/trading/close/CloseTradeForm.h"
#include "mobile/trading/close/CloseTradeSetDialogController.h"
#include "mobile/trading/close/CloseTradeSetForm.h"
#include "mobile/trading/orders/CreateEntryOrderForm.h"
#include "mobile/trading/orders/CreateMarketOrderForm.h"
#include "mobile/trading/orders/CreateOrderDialogController.h"
#include "mobile/trading/orders/OrderConfirmationDialogController.h"
#include "mobile/trading/orders/OrderConfirmationView.h"
#include "mobile/trading/orders/SimpleOCODialogController.h"
#include "mobile/trading/orders/SimpleOCOForm.h"
#include "stage/styles/Look.h"
#include "stage/styles/StyleSheet.h"
#include "ui/controls/ControlCache.h"
#include "ui/skins/views/NavigatorSkins.h"

namespace mobile {

using stage::image;

namespace {

constexpr stage::StyleRow tradingRows[] = {
    {".actionBarIconAccountButton", "skinClass", stage::factory<ui::ActionBarButtonSkin>()},
    {".actionBarIconAccountButton", "backgroundColor", stage::look::ground},
    {".actionBarIconAccountButton", "icon", image("icons/account@20#B3BECC"), image("icons/account@30#B3BECC"),
     image("icons/account@40#B3BECC")},
    {".orderCaption", "color", stage::look::text2},
    {".orderCaption", "fontSize", 11, 16, 22},
    {".orderHeading", "fontWeight", "medium"},
    {".orderHeading", "fontSize", 15, 22, 30},
    {".orderWarning", "color", stage::look::warning},
    {".orderWarning", "fontSize", 12, 18, 24},
    {".orderHint", "color", stage::look::text3},
    {".orderHint", "textAlign", "right"},
    {".orderHint", "fontSize", 11, 16, 22},
    {".orderLiveRate", "fontWeight", "medium"},
    {".orderLiveRate", "textAlign", "right"},
    {".orderLiveRate", stage::tabletLayout, "fontSize", 18, 18, 36},
    {".orderCaption", stage::tabletLayout, "fontSize", 12, 16, 24},
    {".orderHint", stage::tabletLayout, "fontSize", 12, 16, 24},
    {".orderHeading", stage::tabletLayout, "fontSize", 14, 22, 28},
};

}  // namespace

void registerTrading(const Registries& registries) {
    registries.styles.add(tradingRows);
    // Its rows belong to the session.
    for (const auto moment : {Moment::bindingSession, Moment::sessionLeft}) {
        registries.moments.at(moment, [](TradingApplication&) { ui::ControlCache::instance().clear(); });
    }
    registries.screens.addPerLayout<CreateMarketOrderDialogController, phone::CreateMarketOrderView,
                                    tablet::CreateMarketOrderView>(Screen::createMarketOrder, "Create Market Order",
                                                                   {.viewId = TradingViewId::CreateMarket});
    registries.screens
        .addPerLayout<CreateEntryOrderDialogController, phone::CreateEntryOrderView, tablet::CreateEntryOrderView>(
            Screen::createEntryOrder, "Create Entry Order", {.viewId = TradingViewId::CreateEntry});
    registries.screens.addPerLayout<CloseTradeDialogController, phone::CloseTradeView, tablet::CloseTradeView>(
        Screen::closeTrade, "Close Trade", {.viewId = TradingViewId::CloseTrade});
    registries.screens
        .addPerLayout<SimpleOCODialogController, phone::SimpleOCODialogView, tablet::SimpleOCODialogView>(
            Screen::simpleOCO, "Simple OCO", {.viewId = TradingViewId::CreateSimpleOCO});
    registries.screens.addForPhone<CloseByOpenDialogController, phone::CloseByOpenView>(
        Screen::closeTradeByOpen, "Close Trade By Open", {.viewId = TradingViewId::CloseTradeByOpen});
    registries.screens.addForTablet<CloseByOpenDialogController, tablet::CloseByOpenView>(Screen::closeTradeByOpen,
                                                                                          "Close Trade by Open");
    registries.screens
        .addPerLayout<CloseTradeSetDialogController, phone::CloseTradeSetView, tablet::CloseTradeSetView>(
            Screen::closeTradesSet, "Close All Trades", {.viewId = TradingViewId::CloseTradeSet});
    registries.screens.addForPhone<OrderConfirmationDialogController, OrderConfirmationView>(
        Screen::orderConfirmation, "Order Confirmation", {.opensByItself = true});
}

}  // namespace mobile
