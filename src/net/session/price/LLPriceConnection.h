// A connection to a price server that plays prices as a stream: it subscribes both of the server's streams, then
// plays the full one, or the thin one while the device has slowed the client down.
//
// A new object for each connection: after a drop this one stays silent.
#pragma once

#include "base/Timer.h"
#include "net/session/price/PriceConnectionBase.h"

namespace net {

class LLPriceConnection final : public PriceConnectionBase {
public:
    static constexpr std::string_view BRIXA = "brixa";
    static constexpr std::string_view RETAIL = "retail";
    static constexpr int MAX_STREAM_SUBSCRIBE_ATTEMPTS = 2;
    static constexpr base::Loop::Milliseconds FIRST_SUBSCRIBE_DELAY{500};

    // With a default stream, that one is played whatever happens.
    LLPriceConnection(const Network& network, PriceTarget target, std::string sessionId,
                      std::string defaultStream = {});

    void connect(const std::string& url) override;
    void disconnect() override;
    TransportStatus status() const override;

private:
    std::unique_ptr<IPriceDecoder> createPriceDecoder() override;
    void addMethods(rtmp::Methods& methods) override;
    void suspendPrices() override { switchTo(suspendedStream()); }
    void resumePrices() override { switchTo(mainStream()); }
    void onStatus(const rtmp::Status& status) override;

    std::string_view mainStream() const { return mDefaultStream.empty() ? BRIXA : mDefaultStream; }
    std::string_view suspendedStream() const { return mDefaultStream.empty() ? RETAIL : mDefaultStream; }

    void subscribeStream(std::string_view name);
    void sendSubscribe();
    void onFCSubscribe(const rtmp::Status& status);
    void onSubscribed(std::string_view name);
    void playStream(std::string_view name);
    void switchTo(std::string_view name);
    void deactivate();

    const std::string mDefaultStream;
    base::Timer mSubscribeTimer;
    int mSubscribeAttempts = 0;
    std::string mStreamName;  // being subscribed or played; empty for none
    std::unique_ptr<rtmp::Stream> mStream;
    bool mActive = true;
    bool mBrixaSubscribed = false;
    bool mRetailSubscribed = false;
};

}  // namespace net
