/*
 * Opens a further transport session with the ids of the owner's main one and reports its state to
 * listeners. connect() drops the earlier session, creates a new one, lets mPrepare adjust it and
 * then attaches it. Messages go straight to the owner, while status changes become one of the two
 * event types given to the constructor. The destructor disconnects too, so the session never keeps
 * a listener that is gone.
 */
#include "net/quil/attached/QuilTransportConnection.h"

#include "base/ports/HttpClient.h"
#include "net/quil/transport/TransportSession.h"

namespace net::quil {
namespace {

// Failed falls under the default and reads as Disconnected; only the type of the raised event
// tells a failure apart.
TransportStatus channelStatus(TransportSessionStatus status) {
    switch (status) {
        case TransportSessionStatus::Connecting:
            return TransportStatus::Connecting;
        case TransportSessionStatus::Connected:
            return TransportStatus::Connected;
        case TransportSessionStatus::Disconnecting:
            return TransportStatus::Disconnecting;
        case TransportSessionStatus::Expired:
        case TransportSessionStatus::Shutdown:
            return TransportStatus::Expired;
        default:
            return TransportStatus::Disconnected;
    }
}

}  // namespace

QuilTransportConnection::QuilTransportConnection(base::Loop& loop, base::HttpClient& http, ConnectionParams params,
                                                 IChannelOwner& owner, EventType statusChange, EventType error,
                                                 Prepare prepare)
    : mLoop(loop),
      mHttp(http),
      mParams(std::move(params)),
      mOwner(owner),
      mStatusChange(statusChange),
      mError(error),
      mPrepare(std::move(prepare)) {}

QuilTransportConnection::~QuilTransportConnection() { disconnect(); }

void QuilTransportConnection::connect(const std::string&) {
    disconnect();
    const auto* main = mOwner.mainTransport();
    // Without a main transport there are no ids to attach with. Listeners are still told, and
    // status() reads Disconnected because disconnect() has emptied mTransport.
    if (!main) return raise(mStatusChange);

    // The local pointer keeps the session alive to the end of the method, even if a handler
    // disconnects meanwhile.
    const auto transport = std::make_shared<TransportSession>(mLoop, mHttp, TransportParams(mParams));
    mTransport = transport;
    transport->setUserId(main->userId());
    transport->setMessageListener(this);
    mPrepare(*transport);
    // Subscribed before attach(), so that the changes it causes are heard.
    mTransportStatus = transport->subscribe(transportStatusChange, this, &QuilTransportConnection::onStatusChange);
    transport->attach(
        {mOwner.sessionId(), main->tradingSessionId(), main->tradingSessionSubId(), mOwner.clientAddress()});
}

void QuilTransportConnection::disconnect() {
    // The subscription and the message listener go before logout(), so the old session's farewell
    // isn't reported here.
    mTransportStatus.end();
    const auto transport = std::exchange(mTransport, nullptr);
    if (!transport) return;
    transport->setMessageListener(nullptr);
    transport->logout();
}

TransportStatus QuilTransportConnection::status() const {
    return mTransport ? channelStatus(mTransport->status()) : TransportStatus::Disconnected;
}

void QuilTransportConnection::onMessage(const MessageRef& message) { mOwner.onMessage(message); }

void QuilTransportConnection::onStatusChange(TransportEvent& event) {
    const bool failed = mTransport->status() == TransportSessionStatus::Failed;
    raise(failed ? mError : mStatusChange, failed ? event.message : std::string());
}

void QuilTransportConnection::raise(EventType type, std::string message) {
    mListeners.raise(ConnectionStatusEvent(type, std::move(message)));
}

}  // namespace net::quil
