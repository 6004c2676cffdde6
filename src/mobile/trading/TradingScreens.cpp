// What this folder brings into the application.
#include "mobile/Folders.h"
#include "mobile/screens/ScreenRegistry.h"
#include "mobile/shell/ApplicationMoments.h"
#include "mobile/trading/close/CloseTradeDialogController.h"
#include "mobile/trading/close/CloseTradeView.h"
#include "mobile/trading/orders/CreateEntryOrderView.h"
#include "mobile/trading/orders/CreateMarketOrderView.h"
#include "mobile/trading/orders/CreateOrderDialogController.h"
#include "mobile/trading/orders/OrderConfirmationDialogController.h"
#include "mobile/trading/orders/OrderConfirmationView.h"
#include "stage/StageStyles.h"
#include "ui/controls/ControlCache.h"
#include "ui/skins/NavigatorSkins.h"

namespace mobile {

using stage::anyDensity;
using stage::anyLayout;
using stage::image;

namespace {

constexpr stage::StyleRow tradingRows[] = {
    {".actionBarIconAccountButton", anyDensity, anyLayout, "skinClass", stage::factory<ui::ActionBarButtonSkin>()},
    {".actionBarIconAccountButton", anyDensity, anyLayout, "backgroundColor", stage::look::ground},
    {".actionBarIconAccountButton", 320, anyLayout, "icon", image("icons/account@40#B3BECC")},
    {".actionBarIconAccountButton", 240, anyLayout, "icon", image("icons/account@30#B3BECC")},
    {".actionBarIconAccountButton", 160, anyLayout, "icon", image("icons/account@20#B3BECC")},
    {".orderCaption", anyDensity, anyLayout, "color", stage::look::text2},
    {".orderCaption", 320, anyLayout, "fontSize", 22},
    {".orderCaption", 240, anyLayout, "fontSize", 16},
    {".orderCaption", 160, anyLayout, "fontSize", 11},
    {".orderHint", anyDensity, anyLayout, "color", stage::look::text3},
    {".orderHint", anyDensity, anyLayout, "textAlign", "right"},
    {".orderHint", 320, anyLayout, "fontSize", 22},
    {".orderHint", 240, anyLayout, "fontSize", 16},
    {".orderHint", 160, anyLayout, "fontSize", 11},
};

}  // namespace

void enterTrading(ScreenRegistry& screens, ApplicationMoments& moments, stage::StyleSheet& styles) {
    styles.add(tradingRows);
    // Its rows belong to the session.
    moments.at(Moment::sessionLeft, [](TradingApplication&) { ui::ControlCache::instance().clear(); });
    screens.enter<CreateMarketOrderDialogController, phone::CreateMarketOrderView>(Screen::createMarketOrder);
    screens.enter<CreateEntryOrderDialogController, phone::CreateEntryOrderView>(Screen::createEntryOrder);
    screens.enter<CloseTradeDialogController, phone::CloseTradeView>(Screen::closeTrade);
    screens.enter<OrderConfirmationDialogController, OrderConfirmationView>(Screen::orderConfirmation);
}

}  // namespace mobile
