#include "net/session/TradingPlatformFactory.h"

namespace net {

std::unique_ptr<ITradingPlatform> TradingPlatformFactory::create(std::string_view, const Network&) {
    return nullptr;
}

}  // namespace net
