// Reacts when the application moves to the background or returns, and when its session reconnects or ends.
#pragma once

#include <chrono>
#include <memory>
#include <optional>
#include <string>

#include "base/Lifetime.h"
#include "base/Subscription.h"

namespace ui {
class IFXDialogController;
}

namespace mobile {

class ApplicationMoments;
class SessionEndMonitor;
class TradingApplication;

class ApplicationActivity {
public:
    // After this time in the background the session is reconnected, or logged out if no password is saved.
    static constexpr std::chrono::milliseconds IDLE_LOGOUT_TIMEOUT{360'000};

    ApplicationActivity(TradingApplication& application, const ApplicationMoments& moments);
    ~ApplicationActivity();

    bool isActive() const { return mActive; }
    void quit(int exitCode);  // saves what going to the background saves, then ends the application

    void sessionBound();
    void sessionLeft();
    // Shows a reminder in a message box. The reconnecting popup does not open until every such box is closed.
    void presentLocalNotification(const std::string& text);

private:
    void activate();
    void deactivate();
    void idleLogout();
    void adjustToSessionStatus();
    void closePopupsForReconnect();  // tells the trader if one of his dialogs was among them

    TradingApplication& mApplication;
    const ApplicationMoments& mMoments;
    bool mActive = true, mIdleLogoutVisible = false;
    int mOpenNotifications = 0;
    std::optional<std::chrono::milliseconds> mDeactivationTime;
    std::shared_ptr<ui::IFXDialogController> mReconnecting;
    std::unique_ptr<SessionEndMonitor> mEndMonitor;
    base::Subscription mActivate, mDeactivate, mIdleTimer, mStatus, mUncovered;
    base::Lifetime mLifetime;
};

}  // namespace mobile
