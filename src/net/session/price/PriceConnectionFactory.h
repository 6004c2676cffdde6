// Makes a connection of the kind that a price server needs.
#pragma once

#include <memory>
#include <string>

#include "net/session/ConnectionType.h"
#include "net/session/Network.h"
#include "net/session/price/PriceTarget.h"

namespace net {

class IPriceConnection;

class PriceConnectionFactory {
public:
    // Null for the kinds that need more than this.
    static std::unique_ptr<IPriceConnection> create(ConnectionType type, const Network& network, PriceTarget target,
                                                    std::string sessionId, std::string streamName);
};

}  // namespace net
