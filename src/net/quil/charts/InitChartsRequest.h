// Asks for the instruments and periods that the server has price histories of.
#pragma once

#include "net/quil/trading/IOutputTradingObject.h"

namespace net::quil {

class InitChartsRequest final : public IOutputTradingObject {
public:
    const std::string& requestId() const override { return mRequestId; }
    MessageRef toMessage(IMessageTransport& transport) override;

private:
    std::string mRequestId;
};

}  // namespace net::quil
