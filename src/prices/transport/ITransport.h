// A source of price histories: the trading session, the public archive, or a simulation.
#pragma once

#include <memory>

#include "prices/InstrumentCollection.h"
#include "prices/ServerSupportedPeriodCollection.h"
#include "prices/transport/HistoryRequest.h"
#include "prices/transport/ITransportListener.h"
#include "prices/transport/ITransportStatusListener.h"

namespace prices {

class ITransport {
public:
    virtual ~ITransport() = default;

    virtual bool isReady() const = 0;  // both lists are known

    // May be null. The client must stay alive until it is replaced or the transport is finalized.
    virtual ITransportStatusListener* client() const = 0;
    virtual void setClient(ITransportStatusListener* client) = 0;

    // Null while unknown. Don't keep the pointers: `finalize` may destroy the lists.
    virtual const ServerSupportedPeriodCollection* getSupportedPeriods() const = 0;
    virtual const InstrumentCollection* getSupportedInstruments() const = 0;

    // Keeps the listener until the request has ended. The listener may be called before this returns.
    virtual void getHistory(std::shared_ptr<ITransportListener> listener, const HistoryRequest& request) = 0;

    virtual void finalize() = 0;  // detaches from the source
};

}  // namespace prices
