// The events that a chart connection sends to its session.
#pragma once

#include "net/session/ConnectionStatusEvent.h"

namespace net::quil {

inline constexpr base::EventType<ConnectionStatusEvent> chartConnectionStatusChange{"chartConnectionStatusChange"};
inline constexpr base::EventType<ConnectionStatusEvent> chartConnectionError{"chartConnectionError"};

}  // namespace net::quil
