// Restores a session that has lost a channel: connects all channels again, logs in, and retries every five seconds
// until all three are initialized. It gives up when the server ends the new session for good, or refuses the login,
// since asking again could lock the account.
//
// The first attempt is made at once, except when restored sessions keep being lost soon: then it pauses longer each
// time. Otherwise two clients that share a login would push each other out without end.
#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "base/Loop.h"

namespace net {

struct TradingSessionEvent;
class TradingSessionBase;

class Reconnector {
public:
    static constexpr base::Loop::Milliseconds RELOGIN_PERIOD{5000};
    static constexpr base::Loop::Milliseconds LONGEST_PAUSE{60'000};

    Reconnector(TradingSessionBase& session, base::Loop& loop);

    // Whether a lost channel starts it. The session decides each time all its channels are initialized.
    bool enabled() const { return mEnabled; }
    void setEnabled(bool enabled) { mEnabled = enabled; }
    bool isReconnecting() const { return mReconnecting; }
    int maxReconnectAttempts() const { return mMaxAttempts; }  // 0 for no limit
    void setMaxReconnectAttempts(int attempts) { mMaxAttempts = attempts; }

    void reconnect();
    void stop();

private:
    void onStatusUpdate(TradingSessionEvent& event);
    void onLoginFailed(const TradingSessionEvent& event);
    void login();
    void giveUp(const std::string& text, int code, bool isServersText = true);
    void schedule();  // the next attempt, after a failure
    void attemptAfter(base::Loop::Milliseconds pause);
    base::Loop::Milliseconds pauseAfterQuickLoss();
    void attempt();

    TradingSessionBase& mSession;
    base::Loop& mLoop;
    bool mEnabled = false;
    bool mReconnecting = false;
    bool mLoginExecuting = false;  // sent, and not yet answered
    int mMaxAttempts = 0;
    int mAttempts = 0;
    std::optional<std::string> mReloginSessionId;  // while the lost server session may be taken up again
    std::int32_t mLastMessageId = 0;
    base::Subscription mStatus, mFault, mReloginFailure;
    base::Subscription mNextAttempt;
    std::optional<base::Loop::Milliseconds> mRestoredAt;
    base::Loop::Milliseconds mPause{0};  // before the first attempt of the last reconnect
};

}  // namespace net
