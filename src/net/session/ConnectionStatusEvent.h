// The events of a secondary connection: its status changed, or it failed with a text and a code.
#pragma once

#include <string>

#include "base/Event.h"

namespace net {

struct ConnectionStatusEvent : base::Event {
    ConnectionStatusEvent(base::EventType<ConnectionStatusEvent> type, std::string message = {}, int errorCode = 0)
        : Event(type), message(std::move(message)), errorCode(errorCode) {}

    std::string message;
    int errorCode;
};

}  // namespace net
