// The states of a session's channels.
#pragma once

#include <string_view>

namespace net {

enum class TransportStatus {
    Disconnecting,
    Disconnected,
    Connecting,
    Connected,  // open: login may be sent
    Authenticating,
    AuthenticationFailed,  // the server refused the login
    Initializing,          // logged in, the start-up tables are loading
    Initialized,
    Reconnecting,   // never stored: what all channels report while the reconnector runs
    SessionSelect,  // the server waits for a choice among its trading sessions
    Expired         // the server ended the session
};

// The name in diagnostic lines.
constexpr std::string_view code(TransportStatus status) {
    constexpr std::string_view codes[] = {"disconnecting",  "disconnected",         "connecting",   "connected",
                                          "authenticating", "authenticationFailed", "initializing", "initialized",
                                          "reconnecting",   "sessionSelect",        "expired"};
    return codes[static_cast<int>(status)];
}

}  // namespace net
