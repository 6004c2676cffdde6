#include "mobile/shell/SessionEndMonitor.h"

#include <algorithm>

#include "base/CrashReport.h"
#include "base/LocalizedText.h"
#include "base/Loop.h"
#include "base/StringUtils.h"
#include "mobile/shell/MobileAlertFactory.h"
#include "mobile/shell/TradingApplication.h"
#include "net/session/ITradingSession.h"

namespace mobile {

SessionEndMonitor::SessionEndMonitor(TradingApplication& application, net::ITradingSession& session)
    : mApplication(application), mSession(session) {
    mEvents += session.subscribe(net::statusUpdate, this, &SessionEndMonitor::onStatusUpdate);
    mEvents += session.subscribe(net::serverFault, this, &SessionEndMonitor::onFault);
    mEvents += session.subscribe(net::reconnectFailed, this, &SessionEndMonitor::onFault);
}

void SessionEndMonitor::onStatusUpdate(net::TradingSessionEvent& event) {
    if (mSession.tradingChannelStatus() == net::TransportStatus::Expired) {
        mCause.isExpired = true;
        if (event.code == net::TradingSessionEvent::CODE_SERVER_SHUTDOWN) mCause.isShutdown = true;
    }
    scheduleCheck();
}

void SessionEndMonitor::onFault(net::TradingSessionEvent& event) {
    if (event.isHarmless) return;
    mCause.isFault = true;
    mCause.text = event.isServersText ? base::StringUtils::trim(event.text) : std::string_view();
    scheduleCheck();
}

// A reconnect starts from a disconnected state within the same turn, and the session must not be logged out from
// inside one of its own events.
void SessionEndMonitor::scheduleCheck() {
    mCheck = mApplication.ports().loop.after(std::chrono::milliseconds(0), [this] { check(); });
}

void SessionEndMonitor::check() {
    const bool reconnects = mSession.tradingChannelStatus() == net::TransportStatus::Reconnecting;
    if (reconnects || !(mCause.isFault || hasDeadChannel())) {
        mCause = {};
        return;
    }
    base::CrashReport::log("The session has ended");
    const auto reason = message();
    mApplication.logout();  // destroys this object
    MobileAlertFactory().error(reason);
}

bool SessionEndMonitor::hasDeadChannel() const {
    using enum net::TransportStatus;
    const auto channels = {mSession.tradingChannelStatus(), mSession.chartChannelStatus(),
                           mSession.priceChannelStatus()};
    return std::ranges::any_of(channels, [](auto status) {
        return status == Disconnected || status == Expired || status == AuthenticationFailed;
    });
}

std::string SessionEndMonitor::message() const {
    if (mCause.isShutdown) return base::localizedText("MsgSessionEndedByShutdown");
    if (mCause.isExpired) return base::localizedText("MsgSessionEndedByServer");
    return std::string(base::StringUtils::trim(base::localizedText("MsgSessionLost", {mCause.text})));
}

}  // namespace mobile
