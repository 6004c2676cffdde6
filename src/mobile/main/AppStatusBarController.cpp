/*
 * Shows the state of a trading session in the status bar and keeps the alert button current. The
 * update method takes a new login, follows its session's status events and rebuilds the panes,
 * while notification changes refresh the button alone. Both paths read mSession, which is null
 * before the first login and after finalize.
 */
#include "mobile/main/AppStatusBarController.h"

#include "base/LocalizedText.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/screens/IViewFactory.h"
#include "mobile/shell/GlobalNotificationCenter.h"
#include "mobile/shell/TradingApplication.h"
#include "net/session/AuthenticationParams.h"
#include "net/session/ConnectionParams.h"
#include "net/session/ITradingSession.h"
#include "net/session/TradingSessionEvent.h"
#include "stage/Bitmap.h"
#include "ui/controls/StatusBar.h"

namespace mobile {

namespace {

constexpr const char* statusPaneId = "status";

// Adds two comparisons, so the result is 0, 1 or 2. No session counts as no channel in any state.
int channelsIn(const net::ITradingSession* session, net::TransportStatus status) {
    if (!session) return 0;
    return (session->tradingChannelStatus() == status) + (session->priceChannelStatus() == status);
}

// The order of the checks decides mixed states. One channel connecting outweighs one that is
// ready, and "connected" needs both. With one initialized and one reconnecting, the text is that
// for reconnecting.
std::string_view statusTextId(const net::ITradingSession* session) {
    using Status = net::TransportStatus;
    using Id = config::ViewResourceId;
    if (channelsIn(session, Status::Connecting) > 0 || channelsIn(session, Status::Initializing) > 0)
        return Id::StatusConnecting;
    if (channelsIn(session, Status::Initialized) == 2) return Id::StatusConnected;
    return channelsIn(session, Status::Reconnecting) > 0 ? Id::StatusReconnecting : Id::StatusDisconnected;
}

}  // namespace

AppStatusBarController::AppStatusBarController(ui::StatusBar& statusBar, GlobalNotificationCenter& notifications)
    : mStatusBar(statusBar),
      mNotifications(notifications),
      mConnectedIcon(stage::Bitmap::of(statusBar.getStyle("iconConnected"))),
      mDisconnectedIcon(stage::Bitmap::of(statusBar.getStyle("iconDisconnected"))) {}

void AppStatusBarController::initialize() {
    BaseController::initialize();
    // There is no session yet, so this hides the button until update brings one.
    updateActionsButton();
    mSubscriptions +=
        mNotifications.subscribe(GlobalNotificationCenter::change, [this](base::Event&) { updateActionsButton(); });
    mSubscriptions += mStatusBar.actionsButton()->subscribe(
        stage::click, [](base::Event&) { viewFactory().openDialog(Screen::actionsList); });
}

void AppStatusBarController::finalize() {
    mSubscriptions.clear();
    mStatus.end();
    mSession.reset();
    BaseController::finalize();
}

void AppStatusBarController::update(const LoggedInSession& login) {
    // Ends the old session's subscription before the session is replaced, so no event of the
    // former login reaches the new panes.
    mStatus.end();
    mSession = login.session;
    std::vector<ui::StatusBarPane> panes{{.paneId = statusPaneId}};
    if (mSession) {
        mStatus = mSession->subscribe(net::statusUpdate, [this](base::Event&) { updateStatusPane(); });
        panes.push_back({.paneId = "login", .label = login.authenticationParams->login()});
        panes.push_back({.paneId = "connection", .label = login.connectionParams->connectionName()});
    }
    // The panes must be set before updateStatusPane, which addresses the status pane by its id.
    mStatusBar.setPanes(std::move(panes));
    updateStatusPane();
    updateActionsButton();
}

void AppStatusBarController::updateStatusPane() {
    // One working channel is enough for the connected icon, while the text asks for two, so icon
    // and text can differ.
    const bool anyChannelWorks = channelsIn(mSession.get(), net::TransportStatus::Initialized) > 0;
    mStatusBar.setPaneLabel(statusPaneId, base::localizedText(statusTextId(mSession.get())));
    mStatusBar.setPaneIcon(statusPaneId, anyChannelWorks ? mConnectedIcon : mDisconnectedIcon);
}

void AppStatusBarController::updateActionsButton() {
    const auto& records = *mNotifications.notifications();
    auto& button = *mStatusBar.actionsButton();
    button.setVisible(mSession && !records.empty());
    // A visible button implies at least one record, which is what makes reading the first one
    // valid.
    if (button.visible()) button.setLabel(records.at(0)->get("text").toText());
}

}  // namespace mobile
