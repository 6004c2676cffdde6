// A developer aid: the chart transport over the file price server.
#pragma once

#include "prices/simulation/CFilePriceServer.h"
#include "prices/transport/TransportBase.h"

namespace prices {

class MockFileTransportImpl final : public TransportBase {
public:
    // Ready at once: the client is notified from inside the constructor.
    MockFileTransportImpl(ITransportStatusListener* client, base::Loop& loop, const base::Resources& resources);

    void getHistory(std::shared_ptr<ITransportListener> listener, const HistoryRequest& request) override;

private:
    CFilePriceServer mServer;
};

}  // namespace prices
