// Something that a command queue can send. It writes its own message and is identified by that message's request
// id.
#pragma once

#include <string>

#include "net/quil/message/Message.h"

namespace net::quil {

class IMessageTransport;

class IOutputTradingObject {
public:
    virtual ~IOutputTradingObject() = default;

    virtual const std::string& requestId() const = 0;  // empty until the message was written
    virtual MessageRef toMessage(IMessageTransport& transport) = 0;
};

}  // namespace net::quil
