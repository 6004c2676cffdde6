// Receives the results of a message streamer's exchanges.
#pragma once

#include "base/Result.h"
#include "net/quil/message/Message.h"

namespace net::quil {

class IMessageStreamerClient {
public:
    virtual ~IMessageStreamerClient() = default;

    virtual void onMessages(const MessageList& messages) = 0;  // the answer
    // These requests got no answer. The server may have read them all the same. The code is one of base::httpError,
    // or 0 if there was an answer that cannot be read.
    virtual void onMessagesFailed(const MessageList& messages, const base::Error& error) = 0;
    virtual void onIdle() {}  // after either of these, if nothing else is to be sent
};

}  // namespace net::quil
