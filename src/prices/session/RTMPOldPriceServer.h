// The chart transport over a logged-in trading session, of any protocol family.
//
// When the trading channel is initialized it sets the trading-day offset and asks for the instruments and periods.
// If that fails, it tries again when the channel is next initialized. If a request or its answer was lost, it also
// tries again after ten seconds.
#pragma once

#include "prices/session/ChartRequestChannel.h"
#include "prices/transport/TransportBase.h"

namespace prices {

class RTMPOldPriceServer final : public TransportBase {
public:
    // The session must stay alive until it has logged out or this transport is finalized.
    RTMPOldPriceServer(ITransportStatusListener* client, net::ITradingTransportProvider& session);

    void getHistory(std::shared_ptr<ITransportListener> listener, const HistoryRequest& request) override;
    void finalize() override;  // running loads continue; new ones fail

private:
    void initialize();
    void onFailure(const base::Error& error);
    void onInstruments(const ChartRequestChannel::Answer<net::ChartInstrumentResponseData>& answer);
    void onPeriods(const ChartRequestChannel::Answer<net::ChartPeriodResponseData>& answer);

    ChartRequestChannel mChannel;
    base::Subscription mRetry;
    bool mAskingForInstruments = false;
    bool mAskingForPeriods = false;
    bool mFinalized = false;
    base::Lifetime mLifetime;  // also ends at `finalize`
};

}  // namespace prices
