#include "net/quil/session/QuilTradingPlatform.h"

#include "base/ports/Loop.h"
#include "net/quil/session/QuilTradingSession.h"
#include "net/quil/trading/CommandFactory.h"
#include "net/session/TradingPlatformId.h"

namespace net::quil {

QuilTradingPlatform::QuilTradingPlatform(const Network& network)
    : mNetwork(network), mFactory(std::make_unique<CommandFactory>()) {}

QuilTradingPlatform::~QuilTradingPlatform() = default;

std::shared_ptr<ITradingSession> QuilTradingPlatform::createSession(std::shared_ptr<HostLoader> hosts) {
    auto session = std::make_shared<QuilTradingSession>(mNetwork, *this, *mFactory, std::move(hosts));
    auto* handle = session.get();
    // The last owner leaves the session to the next turn of the loop, and with it this platform.
    struct Keeper {
        std::shared_ptr<QuilTradingPlatform> platform;  // goes after the session
        std::shared_ptr<QuilTradingSession> session;

        void operator()(ITradingSession*) {
            session->release();
            auto& loop = platform->mNetwork.loop;
            loop.defer([last = std::make_shared<Keeper>(std::move(*this))] {});
        }
    };
    return {handle, Keeper{shared_from_this(), std::move(session)}};
}

ICommandFactory& QuilTradingPlatform::commandFactory() { return *mFactory; }

std::string_view QuilTradingPlatform::id() const { return TradingPlatformId::QUIL; }

}  // namespace net::quil
