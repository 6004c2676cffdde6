#include "prices/simulation/MockFileTransportImpl.h"

#include <utility>

namespace prices {

MockFileTransportImpl::MockFileTransportImpl(ITransportStatusListener* client, base::Loop& loop,
                                             const base::Resources& resources)
    : TransportBase(client), mServer(loop, resources) {
    using enum PeriodUnit;
    mPeriods = ServerSupportedPeriodCollection{{"t", 1, TICK}, {"m1", 1, MINUTE}, {"h1", 1, HOUR}, {"d1", 1, DAY}};
    mInstruments = InstrumentCollection{std::make_shared<Instrument>("EUR/USD", 5, 0.0001),
                                        std::make_shared<Instrument>("AUD/USD", 5, 0.0001)};
    notifyReady();
}

void MockFileTransportImpl::getHistory(std::shared_ptr<ITransportListener> listener,
                                       const HistoryRequest& request) {
    mServer.sentRequest(std::move(listener), request);
}

}  // namespace prices
