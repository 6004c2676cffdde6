// The vorn2 protocol family: messages of a schema, binary or XML, over RTMP.
#pragma once

#include <memory>
#include <string_view>

#include "net/session/ITradingPlatform.h"
#include "net/session/Network.h"
#include "net/session/TradingPlatformId.h"
#include "net/vorn2/commands/CommandFactory.h"

namespace net::vorn2 {

// An instance has to be owned by a shared_ptr before `createSession` is called, since
// `shared_from_this` throws std::bad_weak_ptr otherwise.
class VORN2TradingPlatform final : public ITradingPlatform,
                                   public std::enable_shared_from_this<VORN2TradingPlatform> {
public:
    explicit VORN2TradingPlatform(const Network& network) : mNetwork(network) {}

    std::shared_ptr<ITradingSession> createSession(std::shared_ptr<HostLoader> hosts) override;
    CommandFactory& commandFactory() override { return mCommandFactory; }
    std::string_view id() const override { return TradingPlatformId::VORN2; }
    bool canCarry(OrderTerm) const override { return false; }

private:
    // A copy of the constructor's argument, from which the sessions are built.
    const Network mNetwork;
    // Sessions keep a reference to this one factory, so it has to outlive them.
    CommandFactory mCommandFactory;
};

}  // namespace net::vorn2
