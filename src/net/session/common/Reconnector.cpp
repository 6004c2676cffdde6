#include "net/session/common/Reconnector.h"

#include <algorithm>

#include "base/Log.h"
#include "net/session/common/TradingSessionBase.h"

namespace net {

Reconnector::Reconnector(TradingSessionBase& session, base::Loop& loop)
    : mSession(session),
      mLoop(loop),
      mStatus(session.subscribe(statusUpdate, this, &Reconnector::onStatusUpdate)) {}

void Reconnector::onStatusUpdate(TradingSessionEvent& event) {
    if (!mEnabled) return;
    const auto trading = mSession.rawTradingChannelStatus();
    const auto channels = {trading, mSession.rawChartChannelStatus(), mSession.rawPriceChannelStatus()};
    const auto all = [&](TransportStatus status) { return std::ranges::count(channels, status) == 3; };

    if (!mReconnecting) {
        if (std::ranges::find(channels, TransportStatus::Disconnected) != channels.end()) reconnect();
    } else if (trading == TransportStatus::Disconnected && mLoginExecuting) {
        base::Log::debug("Login is executing and disconnect was detected, schedule next reconnect attempt");
        mReloginSessionId.reset();
        schedule();
    } else if (trading == TransportStatus::Expired) {
        giveUp(event.text, event.code);
    } else if (trading == TransportStatus::Connected && !mLoginExecuting) {
        login();
    } else if (trading == TransportStatus::AuthenticationFailed && mLoginExecuting && !mReloginSessionId) {
        onLoginFailed(event);
    } else if (all(TransportStatus::Initialized)) {
        base::Log::debug("Both session are connected, stop reconnect");
        mRestoredAt = mLoop.now();
        stop();
    }
}

void Reconnector::reconnect() {
    base::Log::debug("Start reconnect");
    const auto onFault = [this](TradingSessionEvent& event) {
        if (!event.isHarmless) schedule();
    };
    const auto onReloginFailed = [this](TradingSessionEvent&) {
        base::Log::debug("Relogin failed");
        mReloginSessionId.reset();
        schedule();
    };
    mFault = mSession.subscribe(serverFault, onFault);
    mReloginFailure = mSession.subscribe(reloginFailed, onReloginFailed);
    mAttempts = 0;
    mReconnecting = true;
    mLoginExecuting = false;
    mReloginSessionId = mSession.sessionId();
    mLastMessageId = mSession.lastMessageId();
    mPause = pauseAfterQuickLoss();
    mSession.updateStatus();  // from now on all channels read Reconnecting
    if (mPause.count() == 0) return attempt();
    base::Log::debug("The restored session was lost soon, pause");
    attemptAfter(mPause);
}

// The limit grows with the pause: another client, which pauses as well, ends the session later each time.
base::Loop::Milliseconds Reconnector::pauseAfterQuickLoss() {
    const auto soon = 2 * RELOGIN_PERIOD + mPause;
    if (!mRestoredAt || mLoop.now() - *mRestoredAt >= soon) return {};
    return std::clamp(2 * mPause, RELOGIN_PERIOD, LONGEST_PAUSE);
}

void Reconnector::login() {
    base::Log::debug("Trading session is connected");
    mLoginExecuting = true;
    if (mReloginSessionId) {
        base::Log::debug("Send relogin request");
        if (mSession.relogin(*mReloginSessionId, mLastMessageId)) return;
        mReloginSessionId.reset();
    }
    base::Log::debug("Send login request");
    mSession.login(mSession.authenticationParams());
}

void Reconnector::onLoginFailed(const TradingSessionEvent& event) {
    if (event.code == TradingSessionEvent::CODE_NETWORK_PROBLEM) {
        schedule();
    } else {
        giveUp(event.text, event.code);
    }
}

void Reconnector::giveUp(const std::string& text, int code, bool isServersText) {
    mEnabled = false;
    stop();
    mSession.dispatch(TradingSessionEvent(reconnectFailed, text, code, isServersText));
}

void Reconnector::schedule() {
    base::Log::debug("Schedule next relogin attempt");
    mLoginExecuting = false;
    if (mMaxAttempts != 0 && mAttempts >= mMaxAttempts) {
        giveUp("Last reconnect attempt failed.", 0, false);
    } else {
        attemptAfter(RELOGIN_PERIOD);
    }
}

void Reconnector::attemptAfter(base::Loop::Milliseconds pause) {
    mNextAttempt = mLoop.after(pause, [this] { attempt(); });  // in place of one that waits already
}

void Reconnector::attempt() {
    base::Log::debug("Next reconnect attempt");
    if (!mEnabled) return stop();
    if (!mReconnecting) return;
    if (mAttempts++ > 0) mSession.onConnectFailed();
    mSession.connect(*mSession.connectionParams(), mSession.chartTerminalParams(), mSession.priceTerminalParams(),
                     mReloginSessionId.has_value());
}

void Reconnector::stop() {
    mFault.end();
    mReloginFailure.end();
    mNextAttempt.end();
    mReconnecting = false;
    mLoginExecuting = false;
    mSession.updateStatus();
}

}  // namespace net
