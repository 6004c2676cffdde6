#include "mobile/main/PhoneMainViewController.h"

#include "config/texts/ViewResourceId.h"
#include "mobile/accounts/AccountRowController.h"
#include "mobile/main/PhoneTables.h"
#include "mobile/main/PhoneTradingView.h"
#include "mobile/screens/NavigationEvent.h"
#include "mobile/screens/TradingViewId.h"
#include "mobile/shell/ViewConfig.h"
#include "stage/Component.h"

namespace mobile {

void PhoneMainViewController::setSelectedTabId(ViewConfig& viewConfig, std::string_view viewId) {
    viewConfig.setRequestedMainTab(viewId);
}

void PhoneMainViewController::initialize() {
    MainPortraitViewController::initialize();
    mViewRequest = view()->subscribe(NavigationEvent::VIEW_REQUEST, [this](NavigationEvent& event) {
        if (const int tab = findTabOfView(*tabs(), event.viewId); tab >= 0) selectTab(tab);
    });
}

void PhoneMainViewController::finalize() {
    mViewRequest.end();
    MainPortraitViewController::finalize();
}

void PhoneMainViewController::saveSettings() {
    MainPortraitViewController::saveSettings();
    setSelectedTabId(viewConfig(), {});
}

void PhoneMainViewController::registerTabs(base::ObservableList& tabs) {
    const auto add = [&](std::string_view captionId, model::TableType table,
                         std::shared_ptr<PhoneTradingViewController> page) {
        page->setDetailsNavigator(navigator());
        registerTab(tabs, captionId, table, stage::viewClass<PhoneTradingView>(), page);
    };
    using Text = config::ViewResourceId;
    using model::TableType;
    add(Text::TabRates, TableType::Offers, std::make_shared<SymbolsPhoneViewController>());
    add(Text::TabPositions, TableType::OpenPositions, std::make_shared<TradesPhoneViewController>());
    add(Text::TabSummary, TableType::Summary, std::make_shared<SummaryPhoneViewController>());
    add(Text::TabClosedPositions, TableType::ClosedPositions, std::make_shared<ClosedTradesPhoneViewController>());
    add(Text::TabOrders, TableType::Orders, std::make_shared<OrdersPhoneViewController>());

    const auto requested = viewConfig().requestedMainTab();
    if (const int tab = requested.empty() ? -1 : findTabOfView(tabs, requested); tab >= 0) setSelectedTabIndex(tab);
}

AccountRowControllerFactory PhoneMainViewController::createAccountRowControllerFactory() const {
    return AccountRowControllerFactory::of<PhoneAccountRowController>();
}

}  // namespace mobile
