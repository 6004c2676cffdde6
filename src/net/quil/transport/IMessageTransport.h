// The interface through which commands and requests for tables and charts are sent to the server.
#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "net/quil/message/ISessionIds.h"
#include "net/quil/message/Message.h"
#include "net/quil/transport/RequestKind.h"

namespace net::quil {

class IMessageTransport : public ISessionIds {
public:
    virtual std::string createNextRequestId() = 0;

    // Sends requests together. Each has a new id in field "112". Answers and refusals carry the same id and go to
    // the session's message listener, possibly inside this call. If the exchange fails, the client creates a
    // refusal ("U52"): the server may still have executed the request, and a command is never sent again. Returns
    // false if the session is not logged in; nothing is sent then and no answer follows.
    virtual bool postMessages(const MessageList& messages, RequestKind kind) = 0;

    // Whether the server may have this request: it has been written to a connection.
    virtual bool hasLeft(std::string_view requestId) const = 0;
    // Stops a request that has not left: it is never sent, and no answer follows. Those that were to leave with it
    // may be refused within this call. False if the server may have it.
    virtual bool withdraw(std::string_view requestId) = 0;

    // Polls the tables soon, and calls the function once the answer has been read. It may never be called.
    virtual void afterNextPoll(std::function<void()> polled) = 0;
};

}  // namespace net::quil
