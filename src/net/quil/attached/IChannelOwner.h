// The trading session, as the channels see it that attach to its server session.
#pragma once

#include <string>

#include "net/quil/message/IMessageListener.h"

namespace net::quil {

class TransportSession;

class IChannelOwner : public IMessageListener {  // hears of all that arrives on its channels
public:
    virtual TransportSession* mainTransport() = 0;  // null while there is none
    virtual std::string sessionId() const = 0;
    virtual std::string clientAddress() const = 0;
};

}  // namespace net::quil
