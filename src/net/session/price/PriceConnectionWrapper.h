// The price channel of a session that may have several routes to its price server. It tries them in turn until one
// connects, and starts again when that one is lost. Its owner is notified only when all routes have failed.
#pragma once

#include <cstddef>
#include <string>
#include <vector>

#include "base/Loop.h"
#include "net/session/ConnectionListeners.h"
#include "net/session/ConnectionType.h"
#include "net/session/Network.h"
#include "net/session/price/ByteArrayPriceConnection.h"
#include "net/session/price/IPriceConnection.h"
#include "net/session/price/PriceTarget.h"

namespace net {

class PriceConnectionWrapper final : public IPriceConnection {
public:
    using Subscriber = ByteArrayPriceConnection::Subscriber;

    PriceConnectionWrapper(const Network& network, PriceTarget target, Subscriber subscriber);
    ~PriceConnectionWrapper() override;

    // Adds a route. `make` creates the connections of the kind CUSTOM.
    void addConnection(ConnectionType type, std::string url, std::string streamName = {},
                       PriceConnectionMaker make = {});
    // The same for a server that may understand TLS although its address doesn't say so: an encrypted route comes
    // first, and is given up after a few seconds. The session's id should not travel in the clear. Once TLS has
    // worked, it is the only route.
    void addEncryptedFirst(ConnectionType type, const std::string& url, PriceConnectionMaker makeEncrypted = {},
                           PriceConnectionMaker make = {});

    void connect(const std::string& url = {}) override;  // ignores `url`: each route has its own address
    void disconnect() override;
    TransportStatus status() const override;
    [[nodiscard]] base::Subscription addStatusListener(StatusHandler handler) override {
        return mListeners.add(std::move(handler));
    }

    void start(std::optional<PriceStreamMode> mode, ResultHandler handler = {}) override;
    void stop(ResultHandler handler = {}) override;
    void resume(ResultHandler handler = {}) override;
    void close(ResultHandler handler = {}) override;
    int priceRefreshRate() const override { return mActive ? mActive->priceRefreshRate() : 0; }
    void setPriceRefreshRate(int milliseconds) override;

private:
    struct Alternative {
        ConnectionType type;
        std::string url;
        std::string streamName;
        PriceConnectionMaker make;
        std::string encryptedUrl = {};  // if TLS is tried although the address doesn't say so

        bool triesTls() const { return url == encryptedUrl; }
        bool isProven() const;  // TLS has worked
    };

    void openNext();
    std::unique_ptr<IPriceConnection> make(const Alternative& alternative) const;
    void closeActive();
    void onEvent(ConnectionStatusEvent& event);
    void onDisconnected();

    const Network mNetwork;
    const PriceTarget mTarget;
    const Subscriber mSubscriber;
    std::vector<Alternative> mAlternatives;
    std::size_t mNext = 0;
    std::unique_ptr<IPriceConnection> mActive;
    base::Subscription mActiveStatus;
    TransportStatus mState = TransportStatus::Disconnected;
    int mPriceRefreshRate = 0;

    base::Loop::Milliseconds mConnectedAt{0};
    bool mDroppedQuickly = false;  // about the last established connection
    base::Subscription mPause, mTimeout;
    ConnectionListeners mListeners;
};

}  // namespace net
