// Makes the protocol family that a host's address names.
#pragma once

#include <memory>
#include <string_view>

#include "net/session/ITradingPlatform.h"
#include "net/session/Network.h"

namespace net {

class TradingPlatformFactory {
public:
    // Any id that names no other family gives vorn.
    static std::shared_ptr<ITradingPlatform> create(std::string_view platformId, const Network& network);
};

}  // namespace net
