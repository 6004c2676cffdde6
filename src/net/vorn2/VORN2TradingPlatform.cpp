/*
 * Builds an ECN or a plain session, as a flag of the parties singleton says at the moment of the
 * call, sets its hosts and wraps it in a handle.
 */
#include "net/vorn2/VORN2TradingPlatform.h"

#include <utility>

#include "model/commands/Parties.h"
#include "net/session/SessionHandle.h"
#include "net/vorn2/ECNTradingSession.h"

namespace net::vorn2 {

std::shared_ptr<ITradingSession> VORN2TradingPlatform::createSession(std::shared_ptr<HostLoader> hosts) {
    std::unique_ptr<TradingSession> session =
        model::Parties::instance().isECNExecution
            ? std::make_unique<ECNTradingSession>(mNetwork, *this, mCommandFactory)
            : std::make_unique<TradingSession>(mNetwork, *this, mCommandFactory);
    session->setHosts(std::move(hosts));
    // The session refers to this platform's command factory, so the handle is given a shared
    // pointer to the platform too.
    return makeSessionHandle(mNetwork.loop, shared_from_this(), std::move(session));
}

}  // namespace net::vorn2
