// What jobs need of the transport session that they work for.
#pragma once

#include <memory>

#include "base/Loop.h"
#include "net/quil/transport/IMessageTransport.h"

namespace net::quil {

class IJobSession : public IMessageTransport {
public:
    // The position up to which the server's updates have been read. The server sends what follows it, so a lost
    // answer is sent again.
    struct Cursor {
        std::string broadcastId;
        std::string messageId;
        std::string mailId;
    };

    // The scheduler holds this while it works, because the session's owner may release it inside a notification.
    virtual std::shared_ptr<void> keepAlive() = 0;

    virtual bool isLoggedIn() const = 0;
    virtual const Cursor& cursor() const = 0;
    virtual void setCursor(Cursor cursor) = 0;
    virtual std::string getParameter(std::string_view name) const = 0;  // empty where there is none
    virtual std::string serverVersion() const = 0;                      // empty before login

    virtual base::Loop::Milliseconds now() const = 0;
    virtual base::Loop::Milliseconds lastInboundTime() const = 0;

    virtual void receiveMessage(const MessageRef& message) = 0;
    virtual void forceReceive(base::Loop::Milliseconds delay = {}) = 0;  // 0: as long as usual after a command
    virtual void onSessionLost() = 0;
};

}  // namespace net::quil
