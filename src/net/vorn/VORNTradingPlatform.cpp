#include "net/vorn/VORNTradingPlatform.h"

#include "net/session/SessionHandle.h"
#include "net/vorn/VORNTradingSession.h"

namespace net::vorn {

std::shared_ptr<ITradingSession> VORNTradingPlatform::createSession(std::shared_ptr<HostLoader>) {
    return makeSessionHandle(mNetwork.loop, shared_from_this(),
                             std::make_unique<VORNTradingSession>(mNetwork, *this, mCommandFactory));
}

}  // namespace net::vorn
