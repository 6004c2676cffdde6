// Reports that the status of a transport session has changed.
#pragma once

#include <chrono>
#include <string>
#include <utility>

#include "base/Event.h"

namespace net::quil {

struct TransportErrorCode {
    static constexpr int NETWORK_PROBLEM = 1;  // no answer
    static constexpr int LOGIN_FAILED = 2;     // the server refused the login
    static constexpr int DISTRUSTED = 3;       // no answer, because the server's certificate is not valid
};

struct TransportEvent : base::Event {
    TransportEvent(base::EventType<TransportEvent> type, std::string message)
        : Event(type), message(std::move(message)) {}

    std::string message;  // the reason, if any; may be a server's "ORA-" text
};

inline constexpr base::EventType<TransportEvent> transportStatusChange{"transportStatusChange"};

// A poll that asks for prices was answered in time, whether there were new ones or not.
struct PricesPolledEvent : base::Event {
    explicit PricesPolledEvent(std::chrono::milliseconds untilNext);

    std::chrono::milliseconds untilNext;  // at most, until the answer to the next poll
};

inline constexpr base::EventType<PricesPolledEvent> pricesPolled{"pricesPolled"};

inline PricesPolledEvent::PricesPolledEvent(std::chrono::milliseconds untilNext)
    : Event(pricesPolled), untilNext(untilNext) {}

}  // namespace net::quil
