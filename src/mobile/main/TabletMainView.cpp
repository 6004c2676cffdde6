#include "mobile/main/TabletMainView.h"

#include "base/LocalizedText.h"
#include "config/texts/ViewResourceId.h"
#include "stage/Stage.h"
#include "stage/styles/ByDevice.h"
#include "ui/controls/ImageSeparator.h"

namespace mobile {

TabletMainView::TabletMainView()
    : accountBar(stage::make<DropDownBar>()),
      tradingNavigator(stage::make<stage::ViewNavigator>()),
      navigationTabs(stage::make<ui::NavigationTabControl>()),
      logoutButton(stage::make<stage::Button>()),
      accountButton(stage::make<stage::Button>()) {
    setDestructionPolicy("never");
    setTitle(base::localizedText(config::ViewResourceId::ApplicationTitle));
    accountBar->setStyleName("accountBar");
    tradingNavigator->setStyleName("childNavigator");
    logoutButton->setId("logoutButton");
    logoutButton->setStyleName("actionBarIconLogoutButton");
    logoutButton->setWidth(stage::byDevice({.phone = {47, 60, 85}, .tablet = {50, 60, 100}}));
    setActionContent({stage::make<ui::ActionBarSeparator>(), logoutButton});
    accountButton->setId("accountButton");
    accountButton->setStyleName("actionBarAccountButton");
    accountButton->setWidth(logoutButton->explicitWidth());
    setNavigationContent({accountButton, stage::make<ui::ActionBarSeparator>()});
}

void TabletMainView::setTradingViewMaximized(bool maximized) {
    if (std::exchange(mTradingViewMaximized, maximized) != maximized) invalidateDisplay();
}

void TabletMainView::createChildren() {
    TradingViewBase::createChildren();
    addChild(tradingNavigator);
    addChild(accountBar);
    addChild(navigationTabs);
}

void TabletMainView::updateDisplayList(double width, double height) {
    TradingViewBase::updateDisplayList(width, height);
    const bool pageOnly = showsPageOnly(), typing = stage()->keyboardHeight() > 0;
    accountBar->setVisible(!pageOnly);
    navigationTabs->setVisible(!pageOnly && !typing);
    const double top = accountBar->visible() ? accountBar->barHeight() : 0;
    const double tabs = navigationTabs->visible() ? navigationTabs->preferredHeight() : 0;
    accountBar->setLayoutBounds({0, 0, width, accountBar->preferredHeight()});
    tradingNavigator->setLayoutBounds({0, top, width, height - top - tabs});
    navigationTabs->setLayoutBounds({0, height - tabs, width, navigationTabs->preferredHeight()});
}

}  // namespace mobile
