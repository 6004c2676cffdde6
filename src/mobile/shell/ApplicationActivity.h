// What happens while the application lies in the background and when it comes back, and while its session
// reconnects.
#pragma once

#include <chrono>
#include <memory>
#include <optional>

#include "base/Subscription.h"

namespace ui {
class IFXDialogController;
}

namespace mobile {

class ApplicationMoments;
class TradingApplication;

class ApplicationActivity {
public:
    // After so long in the background a session reconnects, or ends where no password is saved.
    static constexpr std::chrono::milliseconds IDLE_LOGOUT_TIMEOUT{360'000};

    ApplicationActivity(TradingApplication& application, const ApplicationMoments& moments);
    ~ApplicationActivity();

    bool isActive() const { return mActive; }

    void sessionBound();
    void sessionLeft();

private:
    void activate();
    void deactivate();
    void idleLogout();
    void adjustToSessionStatus();

    TradingApplication& mApplication;
    const ApplicationMoments& mMoments;
    bool mActive = true, mIdleLogoutVisible = false;
    std::optional<std::chrono::milliseconds> mDeactivationTime;
    std::shared_ptr<ui::IFXDialogController> mReconnecting;
    base::Subscription mActivate, mDeactivate, mIdleTimer, mStatus, mUncovered;
};

}  // namespace mobile
