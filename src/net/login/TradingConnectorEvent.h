// The events of a connector during its login.
#pragma once

#include <string>
#include <utility>

#include "base/Event.h"
#include "net/session/Code.h"

namespace net {

struct TradingConnectorEvent : base::Event {
    static constexpr int ERROR_UNKNOWN = 0;
    static constexpr int ERROR_NETWORK = 1;               // the hosts descriptor could not be loaded
    static constexpr int ERROR_CONNECTION_NOT_FOUND = 2;  // the descriptor does not name it
    static constexpr int ERROR_WRONG_USER_TYPE = 3;
    static constexpr int ERROR_HOSTS_DEFINED = 4;   // the descriptor itself says why nobody can log in
    static constexpr int ERROR_NO_USABLE_HOST = 5;  // the connection has no address, or one of an unknown kind
    static constexpr int ERROR_SESSION_ENDED = 6;   // by the server, which accepted the login before
    static constexpr int ERROR_DISTRUSTED = Code::TRADING_CONNECTION_SECURITY_ERROR;  // a false certificate

    TradingConnectorEvent(base::EventType<TradingConnectorEvent> type, std::string info = {}, int errorCode = 0)
        : Event(type), info(std::move(info)), errorCode(errorCode) {}

    std::string info;
    int errorCode;  // one of the above, or any that a server or descriptor gives
};

namespace connector {
using Type = base::EventType<TradingConnectorEvent>;

inline constexpr Type hostsLoaded{"hostsLoaded"};        // the session is made: its progress can be followed
inline constexpr Type hostsAlternate{"hostsAlternate"};  // the alternate address is being tried
inline constexpr Type selectSession{"selectSession"};    // choose one of `sessionList`
// Continue with `selectSession` or `authenticate`.
inline constexpr Type authenticationFailed{"authenticationFailed"};
inline constexpr Type connectionSucceeded{"connectionSucceeded"};
inline constexpr Type connectionFailed{"connectionFailed"};
inline constexpr Type testSucceeded{"testSucceeded"};
inline constexpr Type testFailed{"testFailed"};
}  // namespace connector

}  // namespace net
