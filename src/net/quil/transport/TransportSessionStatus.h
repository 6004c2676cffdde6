// The states of a transport session.
#pragma once

#include <string_view>

namespace net::quil {

enum class TransportSessionStatus {
    Disconnected,   // not logged in, or the session is lost
    Disconnecting,  // logged out: the last state
    GetSessionList,
    SessionListLoaded,
    Connecting,  // a login or attach is pending
    Connected,
    Failed,  // session list, login or attach
    // The server has ended the session:
    Expired,
    Shutdown,
    ForcedRelogin  // and wants a new login
};

constexpr std::string_view code(TransportSessionStatus status) {
    constexpr std::string_view codes[] = {"disconnected", "disconnecting", "getSessionList", "sessionListLoaded",
                                          "connecting",   "connected",     "failed",         "expired",
                                          "shutdown",     "forcedRelogin"};
    return codes[static_cast<int>(status)];
}

}  // namespace net::quil
