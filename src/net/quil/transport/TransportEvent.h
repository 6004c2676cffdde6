// A transport session tells that its status has changed.
#pragma once

#include <string>
#include <utility>

#include "base/Event.h"

namespace net::quil {

struct TransportErrorCode {
    static constexpr int NETWORK_PROBLEM = 1;  // no answer
    static constexpr int LOGIN_FAILED = 2;     // the server's answer is no
};

struct TransportEvent : base::Event {
    TransportEvent(base::EventType<TransportEvent> type, std::string message)
        : Event(type), message(std::move(message)) {}

    std::string message;  // why, where there is something to say; may be a server's "ORA-" text
};

inline constexpr base::EventType<TransportEvent> transportStatusChange{"transportStatusChange"};

}  // namespace net::quil
