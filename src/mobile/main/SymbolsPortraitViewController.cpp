#include "mobile/main/SymbolsPortraitViewController.h"

#include "base/LocalizedText.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/details/rates/SymbolDetailsTabletViewController.h"
#include "mobile/details/rates/SymbolDetailsView.h"
#include "mobile/main/RatesTab.h"
#include "mobile/main/split/RatesDetailedListTabletController.h"
#include "mobile/main/split/TabletTradingView.h"
#include "mobile/screens/TradingViewId.h"
#include "mobile/shell/InvokeAction.h"
#include "mobile/shell/TradingApplication.h"
#include "model/FXDataModel.h"
#include "model/tables/Table.h"
#include "ui/trading/DialogEnvironment.h"

namespace mobile {

SymbolsPortraitViewController::SymbolsPortraitViewController()
    : PortraitViewControllerBase(TradingViewId::Rates, "currency", stage::viewClass<SymbolDetailsView>()) {}

void SymbolsPortraitViewController::initialize() {
    PortraitViewControllerBase::initialize();
    tradingView().setShowHeaderInLandscape(false);
    mInvoke = application().subscribe(InvokeActionEvent::INVOKE, [this](InvokeActionEvent&) {
        if (const auto row = takeLaunchedRow()) selectRow(row);
    });
}

void SymbolsPortraitViewController::loadSettings() {
    mLaunchedRow = takeLaunchedRow();
    PortraitViewControllerBase::loadSettings();
    mLaunchedRow.reset();
}

void SymbolsPortraitViewController::finalize() {
    mInvoke.end();
    PortraitViewControllerBase::finalize();
}

base::ItemRef SymbolsPortraitViewController::takeLaunchedRow() const {
    if (!environment()->session()) return nullptr;  // the request waits for the login
    return RatesTab::takeLaunchedSymbol(viewConfig(), dataModel(), rows());
}

base::ItemRef SymbolsPortraitViewController::defaultSelectedItem() const {
    return mLaunchedRow ? mLaunchedRow : PortraitViewControllerBase::defaultSelectedItem();
}

std::shared_ptr<TableListController> SymbolsPortraitViewController::createObjectListController(
    ui::DetailedList& list) {
    return std::make_shared<RatesDetailedListTabletController>(dataModel(), *dataModel().offers(), list,
                                                               viewConfig(), environment());
}

std::shared_ptr<RowDetailsViewController> SymbolsPortraitViewController::createDetailsViewController() {
    return std::make_shared<SymbolDetailsTabletViewController>();
}

std::string SymbolsPortraitViewController::loadEmptyViewMessage() const {
    return base::localizedText(config::ViewResourceId::MsgSymbolsEmpty);
}

// List and page show the same directions of the prices.
void SymbolsPortraitViewController::connectToList(RowDetailsViewController& details) {
    PortraitViewControllerBase::connectToList(details);
    dynamic_cast<SymbolDetailsViewController&>(details).setExternalFlashController(
        dynamic_cast<RatesDetailedListController&>(listController()).sharedFlashController());
}

void SymbolsPortraitViewController::onDetailsOpened(const base::ItemRef& row) {
    RatesTab::logSelection(rows(), row);
}

}  // namespace mobile
