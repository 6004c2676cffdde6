#include "net/quil/session/QuilTradingPlatform.h"

#include "net/quil/session/QuilTradingSession.h"
#include "net/quil/trading/CommandFactory.h"
#include "net/session/SessionHandle.h"
#include "net/session/TradingPlatformId.h"

namespace net::quil {

QuilTradingPlatform::QuilTradingPlatform(const Network& network)
    : mNetwork(network), mFactory(std::make_unique<CommandFactory>()) {}

QuilTradingPlatform::~QuilTradingPlatform() = default;

std::shared_ptr<ITradingSession> QuilTradingPlatform::createSession(std::shared_ptr<HostLoader> hosts) {
    auto session = std::make_unique<QuilTradingSession>(mNetwork, *this, *mFactory, hosts);
    session->setHosts(std::move(hosts));
    return makeSessionHandle(mNetwork.loop, shared_from_this(), std::move(session));
}

ICommandFactory& QuilTradingPlatform::commandFactory() { return *mFactory; }

std::string_view QuilTradingPlatform::id() const { return TradingPlatformId::QUIL; }

}  // namespace net::quil
