#include "mobile/shell/ApplicationActivity.h"

#include <algorithm>

#include "base/CrashReport.h"
#include "base/LocalizedText.h"
#include "base/ports/Device.h"
#include "config/options/OptionId.h"
#include "config/options/Options.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/screens/IViewFactory.h"
#include "mobile/screens/ReturningPopup.h"
#include "mobile/shell/Analytics.h"
#include "mobile/shell/ApplicationMoments.h"
#include "mobile/shell/FloatingParts.h"
#include "mobile/shell/IdleLogoutWarningController.h"
#include "mobile/shell/MobileAlertFactory.h"
#include "mobile/shell/MobileApplicationBase.h"
#include "mobile/shell/MobileNetworkMonitor.h"
#include "mobile/shell/OptionsController.h"
#include "mobile/shell/SessionEndMonitor.h"
#include "mobile/shell/TradingApplication.h"
#include "mobile/shell/VersionCheck.h"
#include "net/session/ITradingSession.h"
#include "stage/CoverEvents.h"
#include "stage/PopupManager.h"
#include "stage/Stage.h"
#include "ui/controls/views/MobileAlert.h"
#include "ui/controls/views/PopupDialogView.h"
#include "ui/controls/views/TradingDialogView.h"

namespace mobile {

namespace {

bool isPasswordSaved() { return config::Options::getInt(config::OptionId::SavePassword) != 0; }

}  // namespace

ApplicationActivity::ApplicationActivity(TradingApplication& application, const ApplicationMoments& moments)
    : mApplication(application), mMoments(moments) {
    constexpr base::When beforeAllScreens{.priority = 100};
    auto& stage = *mApplication.view().stage();
    mActivate = stage.subscribe(stage::activate, [this](base::Event&) { activate(); }, beforeAllScreens);
    mDeactivate = stage.subscribe(stage::deactivate, [this](base::Event&) { deactivate(); }, beforeAllScreens);
    mUncovered = stage.subscribe(stage::uncovered, [this](base::Event&) {
        adjustToSessionStatus();
        MobileAlertFactory::showWaitingNotices();
    });
}

ApplicationActivity::~ApplicationActivity() = default;

// ---- foreground and background

void ApplicationActivity::activate() {
    if (std::exchange(mActive, true)) return;
    base::CrashReport::log("Application activated");
    mIdleTimer.end();
    mApplication.networkMonitor().updateDataRefreshInterval();
    const auto& session = mApplication.session();
    const bool longAway =
        mDeactivationTime && mApplication.ports().loop.now() - *mDeactivationTime >= IDLE_LOGOUT_TIMEOUT;
    if (longAway && session && session->tradingChannelStatus() == net::TransportStatus::Initialized) {
        if (isPasswordSaved()) {
            base::CrashReport::log("Force reconnect");
            session->forceReconnect();
        } else {
            base::CrashReport::log("Logout on idle timeout");
            idleLogout();
        }
    }
    mMoments.reach(Moment::activated, mApplication);
    Analytics::instance().activate();
    if (mApplication.session()) mApplication.versionCheck().check();
}

void ApplicationActivity::deactivate() {
    if (!std::exchange(mActive, false)) return;
    Analytics::instance().deactivate();
    mMoments.reach(Moment::deactivated, mApplication);
    base::CrashReport::log("Application deactivated");
    mApplication.options().save();
    mDeactivationTime = mApplication.ports().loop.now();
    mIdleTimer = mApplication.ports().loop.after(IDLE_LOGOUT_TIMEOUT, [this] {
        if (isPasswordSaved() || !mApplication.session()) return;
        base::CrashReport::log("Logout on idle timeout by timer");
        idleLogout();
    });
}

void ApplicationActivity::quit(int exitCode) {
    deactivate();
    mApplication.ports().device.quit(exitCode);
}

void ApplicationActivity::idleLogout() {
    mApplication.logout();
    if (!IdleLogoutWarningController::isRequired() || std::exchange(mIdleLogoutVisible, true)) return;
    mApplication.viewFactory().showDialog(mApplication.viewFactory().idleLogoutWarning());
}

// ---- a session that reconnects or ends

void ApplicationActivity::sessionBound() {
    mIdleLogoutVisible = false;
    mStatus = mApplication.session()->subscribe(net::statusUpdate, [this](auto&) { adjustToSessionStatus(); });
    mEndMonitor = std::make_unique<SessionEndMonitor>(mApplication, *mApplication.session());
}

void ApplicationActivity::sessionLeft() {
    mStatus.end();
    mEndMonitor.reset();
    if (const auto popup = std::exchange(mReconnecting, nullptr)) popup->cancel();
}

void ApplicationActivity::presentLocalNotification(const std::string& text) {
    const auto closed = mLifetime.guard([this](auto) {
        --mOpenNotifications;
        adjustToSessionStatus();
    });
    if (MobileAlertFactory::show(text, {.titleId = config::ViewResourceId::ApplicationTitle, .closed = closed}))
        ++mOpenNotifications;
}

void ApplicationActivity::closePopupsForReconnect() {
    const auto before = mApplication.view().stage()->popups().popups();
    closeFloatingParts(mApplication.view());
    const bool closedDialog = std::ranges::any_of(before, [](const auto& popup) {
        const bool isDialog =
            dynamic_cast<ui::TradingDialogView*>(&*popup) || dynamic_cast<ui::PopupDialogView*>(&*popup);
        return isDialog && !popup->stage() && !dynamic_cast<ReturningPopup*>(&*popup);
    });
    const auto text = base::localizedText("MsgPageClosedByReconnect");
    const bool isTold = std::ranges::any_of(before, [&text](const auto& popup) {
        const auto* box = dynamic_cast<ui::MobileAlert*>(&*popup);
        return box && box->text() == text;
    });
    if (closedDialog && !isTold) MobileAlertFactory().error(text);
}

void ApplicationActivity::adjustToSessionStatus() {
    const auto& session = mApplication.session();
    if (!session) return;
    const auto trading = session->tradingChannelStatus(), prices = session->priceChannelStatus();
    const bool reconnecting =
        trading == net::TransportStatus::Reconnecting || prices == net::TransportStatus::Reconnecting;
    base::CrashReport::log("Session status: trading = " + std::string(code(trading)) +
                           "; prices = " + std::string(code(prices)));
    if (reconnecting && !mReconnecting && mOpenNotifications == 0 && mApplication.popupsEnabled()) {
        closePopupsForReconnect();
        mReconnecting = mApplication.viewFactory().reconnectingPopup();
        mApplication.viewFactory().showDialog(mReconnecting);
    }
    if (!reconnecting) {
        if (const auto popup = std::exchange(mReconnecting, nullptr)) popup->cancel();
    }
}

}  // namespace mobile
