// Fills the tablet's status bar: the state of the connection, the login, the connection's name, and a button that
// shows the newest alert and opens the list of all alerts.
#pragma once

#include <memory>

#include "base/Subscriptions.h"
#include "mobile/shell/ApplicationAccess.h"
#include "ui/contracts/BaseController.h"

namespace net {
class ITradingSession;
}
namespace stage {
class DisplayObject;
}
namespace ui {
class StatusBar;
}

namespace mobile {

class GlobalNotificationCenter;
struct LoggedInSession;

class AppStatusBarController final : public ui::BaseController, private ApplicationAccess {
public:
    // Both must outlive the controller.
    AppStatusBarController(ui::StatusBar& statusBar, GlobalNotificationCenter& notifications);

    void initialize() override;
    void finalize() override;
    void update(const LoggedInSession& login);  // its session may be null

private:
    void updateStatusPane();
    void updateActionsButton();

    ui::StatusBar& mStatusBar;
    GlobalNotificationCenter& mNotifications;
    const std::shared_ptr<stage::DisplayObject> mConnectedIcon, mDisconnectedIcon;
    std::shared_ptr<net::ITradingSession> mSession;
    base::Subscription mStatus;
    base::Subscriptions mSubscriptions;
};

}  // namespace mobile
