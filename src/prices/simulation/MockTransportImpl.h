// A developer aid: the chart transport over a simulation server that answers history requests by HTTP.
#pragma once

#include <list>
#include <string>

#include "base/ports/HttpClient.h"
#include "prices/transport/TransportBase.h"

namespace prices {

class MockTransportImpl final : public TransportBase {
public:
    // Ready at once: the client is notified from inside the constructor. Without an address the server is local.
    MockTransportImpl(ITransportStatusListener* client, base::HttpClient& http, std::string_view url = {});

    void getHistory(std::shared_ptr<ITransportListener> listener, const HistoryRequest& request) override;

private:
    std::string addressOf(const HistoryRequest& request) const;

    base::HttpClient& mHttp;
    std::string mURL;
    std::list<base::Subscription> mDownloads;
};

}  // namespace prices
