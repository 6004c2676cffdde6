// Takes the quotes of one flush: start, the quotes, stop.
#pragma once

namespace net {

class MarketDataMessage;

class IMarketDataReceiver {
public:
    virtual ~IMarketDataReceiver() = default;

    virtual void startReceiving() = 0;
    virtual void receiveMarketData(const MarketDataMessage& message) = 0;
    virtual void stopReceiving() = 0;
};

}  // namespace net
