#include "net/vorn/VORNTradingPlatform.h"

#include <utility>

#include "net/session/SessionHandle.h"
#include "net/vorn/VORNTradingSession.h"

namespace net::vorn {

std::shared_ptr<ITradingSession> VORNTradingPlatform::createSession(std::shared_ptr<HostLoader> hosts) {
    auto session = std::make_unique<VORNTradingSession>(mNetwork, *this, mCommandFactory);
    session->setHosts(std::move(hosts));
    return makeSessionHandle(mNetwork.loop, shared_from_this(), std::move(session));
}

}  // namespace net::vorn
