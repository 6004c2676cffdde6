// The road of commands and chart requests to the server, as those who send them see it.
#pragma once

#include <string>
#include <string_view>

#include "net/quil/message/ISessionIds.h"
#include "net/quil/message/Message.h"

namespace net::quil {

class IMessageTransport : public ISessionIds {
public:
    virtual std::string createNextRequestId() = 0;

    // Sends a request that carries a fresh id in field "112". Answers and refusals carry the same id and come to
    // the session's message listener, perhaps inside this call. When the exchange fails, a refusal ("U52") is made
    // here: the server may have carried out the request all the same, and nothing is ever sent again by itself.
    // False when the session isn't logged in: nothing is sent, and nothing will come.
    virtual bool postMessage(MessageRef message) = 0;

    // Gives up a request whose time is over. True when it had not left yet: it never will, and no answer comes.
    virtual bool withdraw(std::string_view requestId) = 0;
};

}  // namespace net::quil
