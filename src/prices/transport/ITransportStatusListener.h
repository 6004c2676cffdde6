// The owner of a chart transport: learns when the transport is ready, and when its own work has failed.
#pragma once

#include "base/Result.h"

namespace prices {

class ITransport;

class ITransportStatusListener {
public:
    virtual ~ITransportStatusListener() = default;

    // Its periods and instruments are known. This can be called before the factory has returned the transport.
    virtual void onReady(ITransport& transport) = 0;
    virtual void onError(ITransport& transport, const base::Error& error) = 0;
};

}  // namespace prices
