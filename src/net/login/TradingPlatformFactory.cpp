#include "net/login/TradingPlatformFactory.h"

#include "net/quil/session/QuilTradingPlatform.h"
#include "net/session/TradingPlatformId.h"
#include "net/vorn/VORNTradingPlatform.h"
#include "net/vorn2/VORN2TradingPlatform.h"

namespace net {

std::shared_ptr<ITradingPlatform> TradingPlatformFactory::create(std::string_view platformId,
                                                                 const Network& network) {
    if (platformId == TradingPlatformId::QUIL) return std::make_shared<quil::QuilTradingPlatform>(network);
    if (platformId == TradingPlatformId::VORN2) return std::make_shared<vorn2::VORN2TradingPlatform>(network);
    return std::make_shared<vorn::VORNTradingPlatform>(network);
}

}  // namespace net
