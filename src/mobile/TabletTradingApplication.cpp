/*
 * Ties the status bar to the session life cycle of the shared application. The bar is filled and
 * shown after the base class has bound the session, and emptied and hidden before the base class
 * logs out.
 */
#include "mobile/TabletTradingApplication.h"

#include "mobile/shell/MobileApplicationBase.h"
#include "ui/controls/StatusBar.h"

namespace mobile {

TabletTradingApplication::TabletTradingApplication(MobileApplicationBase& view, const base::Ports& ports,
                                                   const ScreenRegistry& screens, const ApplicationMoments& moments)
    : TradingApplication(view, ports, moments),
      mViewFactory(view.navigator(), screens),
      mStatusBar(*view.statusBar(), notificationsCenter()) {
    mViewFactory.setupEnvironment(tradingConfig(), nullptr, nullptr);
    mStatusBar.initialize();
    // An empty login has no session, so the bar starts hidden.
    showStatusOf({});
}

void TabletTradingApplication::bindConnection(const LoggedInSession& login) {
    mViewFactory.setupEnvironment(tradingConfig(), login.session, login.platform);
    TradingApplication::bindConnection(login);
    showStatusOf(lastLogin());
}

void TabletTradingApplication::logout() {
    showStatusOf({});
    TradingApplication::logout();
}

void TabletTradingApplication::showStatusOf(const LoggedInSession& login) {
    mStatusBar.update(login);
    // Visibility and layout are switched together; hiding alone would leave the bar's space
    // reserved in the layout.
    view().statusBar()->setIncludeInLayout(login.session != nullptr);
    view().statusBar()->setVisible(login.session != nullptr);
}

}  // namespace mobile
