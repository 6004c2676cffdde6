// A connection to a price server. It reports status changes and errors to its owner; the prices go to the offers.
#pragma once

#include <functional>
#include <memory>
#include <optional>

#include "base/Result.h"
#include "base/Value.h"
#include "net/session/ITransportConnection.h"
#include "net/session/PriceStreamMode.h"

namespace net {

inline constexpr base::EventType<ConnectionStatusEvent> priceConnectionStatusChange{"priceConnectionStatusChange"};
inline constexpr base::EventType<ConnectionStatusEvent> priceConnectionError{"priceConnectionError"};

class IPriceConnection : public ITransportConnection {
public:
    using ResultHandler = std::function<void(base::Result<base::Value>)>;  // of the remote call, where there is one

    virtual void start(std::optional<PriceStreamMode> mode, ResultHandler handler = {}) = 0;
    virtual void stop(ResultHandler handler = {}) = 0;
    virtual void resume(ResultHandler handler = {}) = 0;
    virtual void close(ResultHandler handler = {}) = 0;

    virtual int priceRefreshRate() const = 0;  // milliseconds between polls; 0 for a server that pushes
    virtual void setPriceRefreshRate(int milliseconds) = 0;
};

// Makes a connection of a protocol family's own kind, anew for each attempt.
using PriceConnectionMaker = std::function<std::unique_ptr<IPriceConnection>()>;

}  // namespace net
