// A connection to a price server that speaks RTMP and calls the client with each piece of price data. The kinds
// differ in how prices are asked for, and in the form of the data.
//
// A lost connection does not reconnect by itself. Its owner decides that, and destroys it with base::destroyLater.
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "net/rtmp/Connection.h"
#include "net/session/ConnectionListeners.h"
#include "net/session/Network.h"
#include "net/session/price/IPriceConnection.h"
#include "net/session/price/PriceProcessor.h"
#include "net/session/price/PriceTarget.h"

namespace net {

class PriceConnectionBase : public IPriceConnection {
public:
    ~PriceConnectionBase() override;

    void connect(const std::string& url) override;
    void disconnect() override;
    TransportStatus status() const override { return mStatus; }
    [[nodiscard]] base::Subscription addStatusListener(StatusHandler handler) override {
        return mListeners.add(std::move(handler));
    }

    void start(std::optional<PriceStreamMode>, ResultHandler) override {}
    void stop(ResultHandler) override {}
    void resume(ResultHandler) override {}
    void close(ResultHandler) override {}
    int priceRefreshRate() const override { return 0; }
    void setPriceRefreshRate(int) override {}

protected:
    PriceConnectionBase(const Network& network, PriceTarget target, std::string sessionId);

    virtual std::unique_ptr<IPriceDecoder> createPriceDecoder() = 0;
    virtual void suspendPrices() {}
    virtual void resumePrices() {}
    // What the server may call beside "onMessage".
    virtual void addMethods(rtmp::Methods&) {}
    virtual void onStatus(const rtmp::Status& status);
    void watchServer();  // from the moment that `status` is Connected
    void onConnectionDropped();

    const Network& network() const { return mNetwork; }
    const PriceTarget& target() const { return mTarget; }
    const std::string& sessionId() const { return mSessionId; }
    rtmp::Connection* connection() { return mConnection ? &*mConnection : nullptr; }
    // Sends nothing while there is no connection.
    void callServer(std::string_view method, std::string_view argument, ResultHandler handler = {});
    void onMessage(const rtmp::Values& arguments);
    void raise(base::EventType<ConnectionStatusEvent> type, std::string message = {}, int code = 0) {
        mListeners.raise(ConnectionStatusEvent(type, std::move(message), code));
    }

private:
    void onFault(const rtmp::Fault& fault);
    void ask();
    void onAnswer(base::Loop::Milliseconds askedAt);
    void onSilence();
    void onHeard();
    bool isBehind() const;

    const Network mNetwork;
    const PriceTarget mTarget;
    const std::string mSessionId;
    TransportStatus mStatus = TransportStatus::Disconnected;
    ConnectionListeners mListeners;
    std::shared_ptr<PriceProcessor> mProcessor;
    base::Subscription mSuspended, mResumed;
    std::optional<rtmp::Connection> mConnection;
    base::Subscription mBadAddress;

    base::Loop::Milliseconds mStartedAt{0};
    base::Subscription mQuestions;
    std::vector<base::Loop::Milliseconds> mOpenQuestions;  // when those after the last answered one were asked
    std::optional<bool> mIsPrompt;                         // the last answer was; nullopt before the first one
};

}  // namespace net
