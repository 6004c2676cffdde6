// A secondary connection that a session owns: prices, or charts.
#pragma once

#include <functional>
#include <string>

#include "base/Subscription.h"
#include "net/session/ConnectionStatusEvent.h"
#include "net/session/TransportStatus.h"

namespace net {

class ITransportConnection {
public:
    using StatusHandler = std::function<void(ConnectionStatusEvent&)>;

    virtual ~ITransportConnection() = default;

    virtual void connect(const std::string& url) = 0;  // an open one is closed first
    virtual void disconnect() = 0;                     // an event may or may not follow
    virtual TransportStatus status() const = 0;

    // The handler receives status changes and errors.
    [[nodiscard]] virtual base::Subscription addStatusListener(StatusHandler handler) = 0;
};

}  // namespace net
