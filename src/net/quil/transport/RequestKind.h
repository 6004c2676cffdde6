// What a request is for. It decides how long the request may wait for others, and with which of them it travels:
// the server answers all that come together at once, when the slowest is ready.
#pragma once

#include <chrono>

namespace net::quil {

enum class RequestKind {
    command,  // of the trader
    poll,
    table,
    other  // charts, logins, pings
};

// A command that cannot leave within this time never does: the rate that the trader saw is gone.
inline constexpr std::chrono::milliseconds latestDeparture{5000};

}  // namespace net::quil
