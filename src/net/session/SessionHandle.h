// The pointer through which a platform hands out a session. Its owner may release it inside one of the session's
// own events.
#pragma once

#include <memory>
#include <utility>

#include "base/Lifetime.h"
#include "net/session/ITradingPlatform.h"
#include "net/session/ITradingSession.h"

namespace net {

// When the last copy is released, `session->release()` is called at once. The session is destroyed in the next turn
// of the event loop, and the platform after it.
template <class Session>
std::shared_ptr<ITradingSession> makeSessionHandle(base::Loop& loop, std::shared_ptr<ITradingPlatform> platform,
                                                   std::unique_ptr<Session> session) {
    Session* const pointer = session.get();
    auto owned =
        std::make_shared<std::pair<decltype(platform), decltype(session)>>(std::move(platform), std::move(session));
    return {pointer, [&loop, owned = std::move(owned)](Session* released) mutable {
                released->release();
                base::destroyLater(loop, owned);
            }};
}

}  // namespace net
