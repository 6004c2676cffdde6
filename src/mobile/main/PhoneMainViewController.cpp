#include "mobile/main/PhoneMainViewController.h"

#include "config/texts/ViewResourceId.h"
#include "mobile/accounts/AccountRowController.h"
#include "mobile/main/PhoneTables.h"
#include "mobile/main/PhoneTradingView.h"
#include "mobile/notifications/ActionsViewController.h"
#include "mobile/notifications/PhoneActionsView.h"
#include "mobile/screens/NavigationEvent.h"
#include "mobile/screens/TradingViewId.h"
#include "mobile/shell/GlobalNotificationCenter.h"
#include "mobile/shell/TradingApplication.h"
#include "mobile/shell/ViewConfig.h"
#include "stage/Component.h"

namespace mobile {

void PhoneMainViewController::setSelectedTabId(ViewConfig& viewConfig, std::string_view viewId) {
    viewConfig.setRequestedMainTab(viewId);
}

void PhoneMainViewController::initialize() {
    MainPortraitViewController::initialize();
    mAlerts = application().notificationsCenter().subscribe(GlobalNotificationCenter::change,
                                                            [this](base::Event&) { updateAlertCount(); });
    mViewRequest = view()->subscribe(NavigationEvent::VIEW_REQUEST, [this](NavigationEvent& event) {
        if (const int tab = findTabOfView(*tabs(), event.viewId); tab >= 0) selectTab(tab);
    });
}

void PhoneMainViewController::finalize() {
    mViewRequest.end();
    mAlerts.end();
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
    registerNewsTab(tabs);
    tabs.add(makeTab(Text::TabAlerts, stage::viewClass<PhoneActionsView>(),
                     std::make_shared<ActionsViewController>(application().notificationsCenter())));

    const auto requested = viewConfig().requestedMainTab();
    if (const int tab = requested.empty() ? -1 : findTabOfView(tabs, requested); tab >= 0) setSelectedTabIndex(tab);
}

void PhoneMainViewController::updateAlertCount() {
    const auto count = application().notificationsCenter().notifications()->length();
    setTabText(*tabs(), findTabOfView(*tabs(), TradingViewId::Actions), "detailsText",
               "(" + std::to_string(count) + ")");
}

AccountRowControllerFactory PhoneMainViewController::createAccountRowControllerFactory() const {
    return AccountRowControllerFactory::of<PhoneAccountRowController>();
}

}  // namespace mobile
