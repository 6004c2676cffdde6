// A connection to a price server that is told which price stream to start.
#pragma once

#include "net/session/price/PriceConnectionBase.h"

namespace net {

// Each command becomes one remote call through send. The owner calls start, stop, resume and
// close, while suspendPrices and resumePrices are called by the base class on the events of its
// price processor and take no handler.
class DefaultPriceConnection final : public PriceConnectionBase {
public:
    DefaultPriceConnection(const Network& network, PriceTarget target, std::string sessionId)
        : PriceConnectionBase(network, std::move(target), std::move(sessionId)) {}

    void start(std::optional<PriceStreamMode> mode, ResultHandler handler) override;
    void stop(ResultHandler handler) override;
    void resume(ResultHandler handler) override { send("Resume", std::move(handler)); }
    void close(ResultHandler handler) override { send("Close", std::move(handler)); }

private:
    std::unique_ptr<IPriceDecoder> createPriceDecoder() override;
    void suspendPrices() override { send("onPause"); }
    void resumePrices() override { send("onResume"); }
    void send(std::string_view method, ResultHandler handler = {});

    // Tells start whether a Stop must go first. Suspending and resuming leave it as it is.
    bool mStarted = false;
};

}  // namespace net
