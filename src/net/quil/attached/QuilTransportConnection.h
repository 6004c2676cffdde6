// A further channel to the server session that the main transport opened: a transport session that attaches to it.
#pragma once

#include <functional>
#include <memory>

#include "net/quil/attached/IChannelOwner.h"
#include "net/quil/transport/TransportEvent.h"
#include "net/session/ConnectionListeners.h"
#include "net/session/ConnectionParams.h"
#include "net/session/ITransportConnection.h"

namespace base {
class HttpClient;
class Loop;
}  // namespace base

namespace net::quil {

class TransportSession;

class QuilTransportConnection : public ITransportConnection, private IMessageListener {
public:
    using EventType = base::EventType<ConnectionStatusEvent>;
    using Prepare = std::function<void(TransportSession&)>;  // called before the transport attaches

    // The owner outlives its channels.
    QuilTransportConnection(base::Loop& loop, base::HttpClient& http, ConnectionParams params, IChannelOwner& owner,
                            EventType statusChange, EventType error, Prepare prepare);
    ~QuilTransportConnection() override;

    void connect(const std::string& url = {}) override;  // always goes to the address of its own parameters
    void disconnect() override;
    TransportStatus status() const override;
    [[nodiscard]] base::Subscription addStatusListener(StatusHandler handler) override {
        return mListeners.add(std::move(handler));
    }

    // The attached one, null while there is none.
    const std::shared_ptr<TransportSession>& transportSession() const { return mTransport; }

private:
    void onMessage(const MessageRef& message) override;
    void onStatusChange(TransportEvent& event);
    void raise(EventType type, std::string message = {});

    base::Loop& mLoop;
    base::HttpClient& mHttp;
    const ConnectionParams mParams;
    IChannelOwner& mOwner;
    const EventType mStatusChange, mError;
    const Prepare mPrepare;
    ConnectionListeners mListeners;
    std::shared_ptr<TransportSession> mTransport;
    base::Subscription mTransportStatus;
};

}  // namespace net::quil
