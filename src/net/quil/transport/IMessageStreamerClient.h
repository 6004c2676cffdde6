// Receives the results of a message streamer's exchanges.
#pragma once

#include <string>

#include "net/quil/message/Message.h"

namespace net::quil {

class IMessageStreamerClient {
public:
    virtual ~IMessageStreamerClient() = default;

    virtual void onMessages(const MessageList& messages) = 0;  // the answer
    // These requests got no answer. The server may have read them all the same.
    virtual void onMessagesFailed(const MessageList& messages, const std::string& text) = 0;
    virtual void onIdle() {}  // after either of these, if nothing else is to be sent
};

}  // namespace net::quil
