// Receives the results of a message streamer's exchanges.
#pragma once

#include "base/Result.h"
#include "net/quil/message/Message.h"

namespace net::quil {

class IMessageStreamerClient {
public:
    virtual ~IMessageStreamerClient() = default;

    virtual void onMessages(const MessageList& messages) = 0;  // the answer
    // These requests got no answer. The code is `unsent`, one of base::httpError, or 0 if there was an answer that
    // cannot be read. The server may have read them, unless the code is `unsent` or `httpError::security`.
    static constexpr int unsent = -1;
    virtual void onMessagesFailed(const MessageList& messages, const base::Error& error) = 0;
    virtual void onIdle() {}  // after either of these, if nothing else is to be sent
};

}  // namespace net::quil
