#include "mobile/main/PhoneTables.h"

#include "config/texts/ViewResourceId.h"
#include "mobile/details/orders/OrderDetailsPhoneView.h"
#include "mobile/details/orders/OrderDetailsViewController.h"
#include "mobile/details/rates/SymbolDetailsPhoneView.h"
#include "mobile/details/rates/SymbolDetailsViewController.h"
#include "mobile/details/summary/SummaryDetailsPhoneView.h"
#include "mobile/details/summary/SummaryDetailsViewController.h"
#include "mobile/details/trades/ClosedTradeDetailsPhoneView.h"
#include "mobile/details/trades/ClosedTradeDetailsViewController.h"
#include "mobile/details/trades/TradeDetailsPhoneView.h"
#include "mobile/details/trades/TradeDetailsViewController.h"
#include "mobile/main/RatesDetailedListPhoneController.h"
#include "mobile/main/RatesTab.h"
#include "mobile/screens/TradingViewId.h"
#include "mobile/shell/InvokeAction.h"
#include "mobile/shell/TradingApplication.h"
#include "mobile/shell/ViewConfig.h"
#include "mobile/tables/orders/OrderDetailedListController.h"
#include "mobile/tables/summary/SummaryDetailedListController.h"
#include "mobile/tables/trades/TradeDetailedListPhoneController.h"
#include "model/FXDataModel.h"
#include "model/tables/TableGroup.h"
#include "ui/lists/DetailedList.h"

namespace mobile {

using Text = config::ViewResourceId;

SymbolsPhoneViewController::SymbolsPhoneViewController()
    : PhoneTradingViewController(TradingViewId::Rates, Text::MsgSymbolsEmpty,
                                 stage::viewClass<SymbolDetailsPhoneView>()) {}

std::shared_ptr<TableListController> SymbolsPhoneViewController::createObjectListController(
    ui::DetailedList& list) {
    return std::make_shared<RatesDetailedListPhoneController>(dataModel(), *dataModel().offers(), list,
                                                              viewConfig(), environment());
}

std::shared_ptr<RowDetailsViewController> SymbolsPhoneViewController::createRowViewController() {
    return std::make_shared<SymbolDetailsPhoneViewController>();
}

void SymbolsPhoneViewController::onInitializeComplete() {
    PhoneTradingViewController::onInitializeComplete();
    mInvoke =
        application().subscribe(InvokeActionEvent::INVOKE, [this](InvokeActionEvent&) { showLaunchedSymbol(); });
    showLaunchedSymbol();
}

void SymbolsPhoneViewController::finalize() {
    mInvoke.end();
    PhoneTradingViewController::finalize();
}

void SymbolsPhoneViewController::showLaunchedSymbol() {
    const auto& listed = *listControl().dataProvider();
    if (const auto offer = RatesTab::takeLaunchedSymbol(viewConfig(), dataModel(), listed)) viewRow(offer);
}

void SymbolsPhoneViewController::viewRow(const model::RowRef& row) {
    RatesTab::logSelection(*listControl().dataProvider(), row);
    PhoneTradingViewController::viewRow(row);
}

TradesPhoneViewController::TradesPhoneViewController()
    : PhoneTradingViewController(TradingViewId::OpenPositions, Text::MsgTradesEmpty,
                                 stage::viewClass<TradeDetailsPhoneView>()) {}

std::shared_ptr<TableListController> TradesPhoneViewController::createObjectListController(ui::DetailedList& list) {
    return std::make_shared<TradeDetailedListPhoneController>(dataModel(),
                                                              *viewConfig().tableGroup()->openPositions(), list);
}

std::shared_ptr<RowDetailsViewController> TradesPhoneViewController::createRowViewController() {
    return std::make_shared<TradeDetailsPhoneViewController>();
}

SummaryPhoneViewController::SummaryPhoneViewController()
    : PhoneTradingViewController(TradingViewId::Summary, Text::MsgTradesEmpty,
                                 stage::viewClass<SummaryDetailsPhoneView>()) {}

std::shared_ptr<TableListController> SummaryPhoneViewController::createObjectListController(
    ui::DetailedList& list) {
    return std::make_shared<SummaryDetailedListController>(dataModel(), *viewConfig().tableGroup()->summary(), list,
                                                           application().isHedgingEnabled());
}

std::shared_ptr<RowDetailsViewController> SummaryPhoneViewController::createRowViewController() {
    return std::make_shared<SummaryDetailsPhoneViewController>();
}

ClosedTradesPhoneViewController::ClosedTradesPhoneViewController()
    : PhoneTradingViewController(TradingViewId::ClosedPositions, Text::MsgClosedTradesEmpty,
                                 stage::viewClass<ClosedTradeDetailsPhoneView>()) {}

std::shared_ptr<TableListController> ClosedTradesPhoneViewController::createObjectListController(
    ui::DetailedList& list) {
    return std::make_shared<ClosedTradeDetailedListPhoneController>(
        dataModel(), *viewConfig().tableGroup()->closedPositions(), list);
}

std::shared_ptr<RowDetailsViewController> ClosedTradesPhoneViewController::createRowViewController() {
    return std::make_shared<ClosedTradeDetailsPhoneViewController>();
}

OrdersPhoneViewController::OrdersPhoneViewController()
    : PhoneTradingViewController(TradingViewId::Orders, Text::MsgOrdersEmpty,
                                 stage::viewClass<OrderDetailsPhoneView>()) {}

std::shared_ptr<TableListController> OrdersPhoneViewController::createObjectListController(ui::DetailedList& list) {
    return std::make_shared<OrderDetailedListController>(dataModel(), *viewConfig().tableGroup()->orders(), list);
}

std::shared_ptr<RowDetailsViewController> OrdersPhoneViewController::createRowViewController() {
    return std::make_shared<OrderDetailsPhoneViewController>();
}

}  // namespace mobile
