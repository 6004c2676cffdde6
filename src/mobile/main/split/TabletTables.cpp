#include "mobile/main/split/TabletTables.h"

#include "base/LocalizedText.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/details/orders/OrderDetailsTabletViewController.h"
#include "mobile/details/orders/OrderDetailsView.h"
#include "mobile/details/summary/SummaryDetailsTabletViewController.h"
#include "mobile/details/summary/SummaryDetailsView.h"
#include "mobile/details/trades/TradeDetailsTabletViewController.h"
#include "mobile/details/trades/TradeDetailsView.h"
#include "mobile/screens/TradingViewId.h"
#include "mobile/shell/ViewConfig.h"
#include "mobile/tables/orders/OrderDetailedListController.h"
#include "mobile/tables/summary/SummaryDetailedListController.h"
#include "mobile/tables/trades/TradeDetailedListController.h"
#include "model/tables/TableGroup.h"

namespace mobile {

using config::ViewResourceId;

TradesPortraitViewController::TradesPortraitViewController()
    : PortraitViewControllerBase(TradingViewId::OpenPositions, "tradeId", stage::viewClass<TradeDetailsView>()) {}

std::shared_ptr<TableListController> TradesPortraitViewController::createObjectListController(
    ui::DetailedList& list) {
    return std::make_shared<TradeDetailedListController>(dataModel(), *viewConfig().tableGroup()->openPositions(),
                                                         list);
}

std::shared_ptr<RowDetailsViewController> TradesPortraitViewController::createDetailsViewController() {
    return std::make_shared<TradeDetailsTabletViewController>();
}

std::string TradesPortraitViewController::loadEmptyViewMessage() const {
    return base::localizedText(ViewResourceId::MsgTradesEmpty);
}

SummaryPortraitViewController::SummaryPortraitViewController()
    : PortraitViewControllerBase(TradingViewId::Summary, "currency", stage::viewClass<SummaryDetailsView>()) {}

std::shared_ptr<TableListController> SummaryPortraitViewController::createObjectListController(
    ui::DetailedList& list) {
    return std::make_shared<SummaryDetailedListController>(dataModel(), *viewConfig().tableGroup()->summary(), list,
                                                           application().isHedgingEnabled());
}

std::shared_ptr<RowDetailsViewController> SummaryPortraitViewController::createDetailsViewController() {
    return std::make_shared<SummaryDetailsTabletViewController>();
}

std::string SummaryPortraitViewController::loadEmptyViewMessage() const {
    return base::localizedText(ViewResourceId::MsgTradesEmpty);
}

ClosedTradesPortraitViewController::ClosedTradesPortraitViewController()
    : PortraitViewControllerBase(TradingViewId::ClosedPositions, "tradeId",
                                 stage::viewClass<ClosedTradeDetailsView>()) {}

std::shared_ptr<TableListController> ClosedTradesPortraitViewController::createObjectListController(
    ui::DetailedList& list) {
    return std::make_shared<ClosedTradeDetailedListController>(dataModel(),
                                                               *viewConfig().tableGroup()->closedPositions(), list);
}

std::shared_ptr<RowDetailsViewController> ClosedTradesPortraitViewController::createDetailsViewController() {
    return std::make_shared<ClosedTradeDetailsTabletViewController>();
}

std::string ClosedTradesPortraitViewController::loadEmptyViewMessage() const {
    return base::localizedText(ViewResourceId::MsgClosedTradesEmpty);
}

OrdersPortraitViewController::OrdersPortraitViewController()
    : PortraitViewControllerBase(TradingViewId::Orders, "orderId", stage::viewClass<OrderDetailsView>()) {}

std::shared_ptr<TableListController> OrdersPortraitViewController::createObjectListController(
    ui::DetailedList& list) {
    return std::make_shared<OrderDetailedListController>(dataModel(), *viewConfig().tableGroup()->orders(), list);
}

std::shared_ptr<RowDetailsViewController> OrdersPortraitViewController::createDetailsViewController() {
    return std::make_shared<OrderDetailsTabletViewController>();
}

std::string OrdersPortraitViewController::loadEmptyViewMessage() const {
    return base::localizedText(ViewResourceId::MsgOrdersEmpty);
}

}  // namespace mobile
