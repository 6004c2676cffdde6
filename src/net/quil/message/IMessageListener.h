// Receives every message that a transport session does not handle itself.
#pragma once

#include "net/quil/message/Message.h"

namespace net::quil {

class IMessageListener {
public:
    virtual ~IMessageListener() = default;

    virtual void onMessage(const MessageRef& message) = 0;
};

}  // namespace net::quil
