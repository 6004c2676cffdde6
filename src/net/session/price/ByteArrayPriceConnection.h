// A connection to a price server that takes subscriptions as texts and sends the extended form of price data.
#pragma once

#include "net/session/price/PriceConnectionBase.h"

namespace net {

class ByteArrayPriceConnection final : public PriceConnectionBase {
public:
    static constexpr std::string_view METHOD_PRICE = "PriceRequest";

    struct Subscriber {
        std::string sessionId;
        std::string subId;
        std::string userId;
        std::string priceStream;
    };

    ByteArrayPriceConnection(const Network& network, PriceTarget target, const Subscriber& subscriber)
        : PriceConnectionBase(network, std::move(target), subscriber.sessionId), mSubscriber(subscriber) {}

    void start(std::optional<PriceStreamMode> mode, ResultHandler handler) override;

private:
    std::unique_ptr<IPriceDecoder> createPriceDecoder() override;
    void suspendPrices() override { callServer(METHOD_PRICE, "Suspend"); }
    void resumePrices() override { callServer(METHOD_PRICE, "Resume"); }

    const Subscriber mSubscriber;
};

}  // namespace net
