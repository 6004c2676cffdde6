// The listeners of a secondary connection. Each receives both status changes and errors.
#pragma once

#include <functional>
#include <utility>

#include "base/EventDispatcher.h"
#include "net/session/ConnectionStatusEvent.h"

namespace net {

class ConnectionListeners {
public:
    [[nodiscard]] base::Subscription add(std::function<void(ConnectionStatusEvent&)> handler) {
        return mDispatcher.subscribe(Notice::any,
                                     [handler = std::move(handler)](Notice& notice) { handler(notice.event); });
    }

    // The connection may have been destroyed when this returns.
    void raise(ConnectionStatusEvent event) { mDispatcher.dispatch(Notice(event)); }

private:
    struct Notice : base::Event {
        static constexpr base::EventType<Notice> any{"connectionNotice"};

        explicit Notice(ConnectionStatusEvent& event) : Event(any), event(event) {}

        ConnectionStatusEvent& event;
    };

    base::EventDispatcher mDispatcher;
};

}  // namespace net
