// What a secondary channel needs from the trading session whose server session it attaches to.
#pragma once

#include <string>

#include "net/quil/message/IMessageListener.h"
#include "net/quil/transport/TransportEvent.h"

namespace net::quil {

class TransportSession;

class IChannelOwner : public IMessageListener {  // receives all messages that arrive on its channels
public:
    virtual TransportSession* mainTransport() = 0;  // null while there is none
    virtual std::string sessionId() const = 0;
    virtual std::string clientAddress() const = 0;
    virtual void onPricesPolled(const PricesPolledEvent&) {}  // by the price channel
};

}  // namespace net::quil
