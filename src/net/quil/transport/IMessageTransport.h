// The interface through which commands and chart requests are sent to the server.
#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "net/quil/message/ISessionIds.h"
#include "net/quil/message/Message.h"

namespace net::quil {

class IMessageTransport : public ISessionIds {
public:
    virtual std::string createNextRequestId() = 0;

    // Sends a request that has a new id in field "112". Answers and refusals carry the same id and go to the
    // session's message listener, possibly inside this call. If the exchange fails, the client creates a refusal
    // ("U52"): the server may still have executed the request, and it is never sent again automatically. Returns
    // false if the session is not logged in; nothing is sent then and no answer follows.
    virtual bool postMessage(MessageRef message) = 0;

    // Cancels a request that has timed out. True if it was not sent yet: it then never will be, and no answer
    // follows.
    virtual bool withdraw(std::string_view requestId) = 0;

    // Polls the tables soon, and calls the function once the answer has been read. It may never be called.
    virtual void afterNextPoll(std::function<void()> polled) = 0;
};

}  // namespace net::quil
