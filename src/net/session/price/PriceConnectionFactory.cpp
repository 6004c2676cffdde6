#include "net/session/price/PriceConnectionFactory.h"

#include "net/session/price/DefaultPriceConnection.h"
#include "net/session/price/LLPriceConnection.h"

namespace net {

std::unique_ptr<IPriceConnection> PriceConnectionFactory::create(ConnectionType type, const Network& network,
                                                                 PriceTarget target, std::string sessionId,
                                                                 std::string streamName) {
    if (type == ConnectionType::DEFAULT) {
        return std::make_unique<DefaultPriceConnection>(network, std::move(target), std::move(sessionId));
    }
    if (type == ConnectionType::LL) {
        return std::make_unique<LLPriceConnection>(network, std::move(target), std::move(sessionId),
                                                   std::move(streamName));
    }
    return nullptr;
}

}  // namespace net
