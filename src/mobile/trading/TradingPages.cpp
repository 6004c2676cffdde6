#include "mobile/trading/TradingPages.h"

#include "mobile/screens/IViewFactory.h"
#include "mobile/shell/TradingApplication.h"
#include "mobile/shell/ViewConfig.h"
#include "mobile/trading/close/CloseTradeDialogController.h"
#include "mobile/trading/orders/CreateOrderDialogController.h"
#include "mobile/trading/orders/SimpleOCODialogController.h"

namespace mobile {

namespace {

void showOrderPage(const std::shared_ptr<CreateOrderDialogController>& order, std::string_view symbol,
                   model::MarketSide side, stage::ViewNavigator* navigator) {
    auto& application = TradingApplication::instance();
    order->setDefaultSymbol(std::string(symbol));
    order->setDefaultAccountId(application.viewConfig().selectedAccountId());
    order->setDefaultMarketSide(side);
    application.viewFactory().showDialog(order, navigator);
}

}  // namespace

void TradingPages::openMarketOrder(std::string_view symbol, model::MarketSide side,
                                   stage::ViewNavigator* navigator) {
    showOrderPage(TradingApplication::instance().viewFactory().createMarketOrder(), symbol, side, navigator);
}

void TradingPages::openEntryOrder(std::string_view symbol, model::MarketSide side,
                                  stage::ViewNavigator* navigator) {
    showOrderPage(TradingApplication::instance().viewFactory().createEntryOrder(), symbol, side, navigator);
}

void TradingPages::openSimpleOCO(std::string_view symbol, stage::ViewNavigator* navigator) {
    auto& application = TradingApplication::instance();
    const auto dialog = application.viewFactory().simpleOCO();
    dialog->setDefaultSymbol(std::string(symbol));
    dialog->setDefaultAccountId(application.viewConfig().selectedAccountId());
    application.viewFactory().showDialog(dialog, navigator);
}

void TradingPages::openCloseTrade(const model::RowRef& position, stage::ViewNavigator* navigator) {
    auto& screens = TradingApplication::instance().viewFactory();
    const auto dialog = screens.closeTrade();
    dialog->addSelectedRow(position);
    screens.showDialog(dialog, navigator);
}

}  // namespace mobile
