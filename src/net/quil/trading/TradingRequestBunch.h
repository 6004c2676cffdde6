// Several requests that are sent in one message and may depend on each other.
#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "net/quil/trading/TradingRequest.h"

namespace net::quil {

class TradingRequestBunch final : public IOutputTradingObject {
public:
    bool isBunchResponseRequired = false;  // one answer to all
    std::int32_t contingencyType = model::ContingencyType::NoContingency;

    void addRequest(TradingRequestRef request) { mRequests.push_back(std::move(request)); }

    const std::string& requestId() const override { return mRequestId; }  // its own, a new one for each message
    MessageRef toMessage(IMessageTransport& transport) override;

private:
    std::string mRequestId;
    std::vector<TradingRequestRef> mRequests;
};

}  // namespace net::quil
