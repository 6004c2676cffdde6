#include "mobile/shell/MobileApplicationBase.h"

namespace mobile {

MobileApplicationBase::MobileApplicationBase() {
    addStyleType("Application");
    setStyleName("tradingApplication");
}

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
    if (mLeftMenuOpened) return std::string(ApplicationState::LeftMenuOpened);
    return std::string(enabled() ? ApplicationState::Normal : ApplicationState::Disabled);
}

}  // namespace mobile
