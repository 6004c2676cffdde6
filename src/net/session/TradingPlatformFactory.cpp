#include "net/session/TradingPlatformFactory.h"

#include "net/quil/session/QuilTradingPlatform.h"
#include "net/session/TradingPlatformId.h"

namespace net {

std::shared_ptr<ITradingPlatform> TradingPlatformFactory::create(std::string_view platformId,
                                                                 const Network& network) {
    if (platformId == TradingPlatformId::QUIL) return std::make_shared<quil::QuilTradingPlatform>(network);
    return nullptr;
}

}  // namespace net
