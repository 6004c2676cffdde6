/*
 * Keeps whether the account menu is open and derives the skin's state from it. Opening and closing
 * only change the flag and invalidate that state.
 */
#include "mobile/shell/MobileApplicationBase.h"

#include "config/ApplicationConfig.h"
#include "ui/controls/StatusBar.h"

namespace mobile {

MobileApplicationBase::MobileApplicationBase() {
    addStyleType("Application");
    setStyleName("tradingApplication");
}

bool MobileApplicationBase::hasStatusBar() { return !config::ApplicationConfig::usePhoneLayout(); }
// The cast relies on the skin supplying a StatusBar for this part.
ui::StatusBar* MobileApplicationBase::statusBar() const { return static_cast<ui::StatusBar*>(mStatusBar.get()); }

void MobileApplicationBase::openLeftMenu() {
    if (!mLeftMenuFactory) return;
    mLeftMenuOpened = true;
    invalidateSkinState();
}

void MobileApplicationBase::closeLeftMenu() {
    if (!std::exchange(mLeftMenuOpened, false)) return;
    invalidateSkinState();
}

std::string MobileApplicationBase::skinState() const {
    // An open menu takes precedence, even while the view is disabled.
    if (mLeftMenuOpened) return std::string(ApplicationState::LeftMenuOpened);
    return std::string(enabled() ? ApplicationState::Normal : ApplicationState::Disabled);
}

}  // namespace mobile
