// The vorn protocol family: XML documents over RTMP.
#pragma once

#include <memory>
#include <string_view>

#include "net/session/ITradingPlatform.h"
#include "net/session/Network.h"
#include "net/session/TradingPlatformId.h"
#include "net/vorn/CommandFactory.h"

namespace net::vorn {

class VORNTradingPlatform final : public ITradingPlatform,
                                  public std::enable_shared_from_this<VORNTradingPlatform> {
public:
    explicit VORNTradingPlatform(const Network& network) : mNetwork(network), mCommandFactory(network.loop) {}

    std::shared_ptr<ITradingSession> createSession(std::shared_ptr<HostLoader> hosts) override;
    CommandFactory& commandFactory() override { return mCommandFactory; }
    std::string_view id() const override { return TradingPlatformId::VORN; }
    bool canCarry(OrderTerm term) const override { return term == OrderTerm::NetEntryKind; }

private:
    const Network mNetwork;
    CommandFactory mCommandFactory;
};

}  // namespace net::vorn
