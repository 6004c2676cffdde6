// Returns to the login page, with the reason in a message, when the session neither works nor reconnects any more.
//
// It judges by the channel states that every protocol family reports, so a family has nothing to do for it.
#pragma once

#include <string>

#include "base/Subscriptions.h"

namespace net {
class ITradingSession;
struct TradingSessionEvent;
}  // namespace net

namespace mobile {

class TradingApplication;

class SessionEndMonitor {
public:
    // Both must outlive the monitor.
    SessionEndMonitor(TradingApplication& application, net::ITradingSession& session);

private:
    struct Cause {
        bool isFault = false;    // the session has reported that it cannot go on
        bool isExpired = false;  // the server has ended it
        bool isShutdown = false;
        std::string text;
    };

    void onStatusUpdate(net::TradingSessionEvent& event);
    void onFault(net::TradingSessionEvent& event);
    void scheduleCheck();
    void check();
    bool hasDeadChannel() const;
    std::string message() const;

    TradingApplication& mApplication;
    net::ITradingSession& mSession;
    Cause mCause;
    base::Subscriptions mEvents;
    base::Subscription mCheck;
};

}  // namespace mobile
