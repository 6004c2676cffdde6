// What all chart transports have: a client to notify, and the lists of periods and instruments once they are known.
#pragma once

#include <optional>

#include "prices/transport/ITransport.h"

namespace prices {

class TransportBase : public ITransport {
public:
    bool isReady() const final { return mPeriods && mInstruments; }
    ITransportStatusListener* client() const final { return mClient; }
    void setClient(ITransportStatusListener* client) final { mClient = client; }
    const ServerSupportedPeriodCollection* getSupportedPeriods() const final {
        return mPeriods ? &*mPeriods : nullptr;
    }
    const InstrumentCollection* getSupportedInstruments() const final {
        return mInstruments ? &*mInstruments : nullptr;
    }
    void finalize() override { mClient = nullptr; }

protected:
    explicit TransportBase(ITransportStatusListener* client) : mClient(client) {}

    // The client may destroy the transport inside these two.
    void notifyReady() {
        if (mClient) mClient->onReady(*this);
    }
    void notifyError(const base::Error& error) {
        if (mClient) mClient->onError(*this, error);
    }

    std::optional<ServerSupportedPeriodCollection> mPeriods;
    std::optional<InstrumentCollection> mInstruments;

private:
    ITransportStatusListener* mClient;
};

}  // namespace prices
