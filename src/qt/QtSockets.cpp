#include "qt/QtSockets.h"

#include <QNetworkProxy>
#include <QPointer>
#include <QSslSocket>
#include <QTimer>

#include "base/ports/HttpClient.h"
#include "qt/Guarded.h"
#include "qt/Retransmission.h"

namespace qt {

namespace {

// Qt's end of a stream. It outlives the client's, until what was sent has left.
class Stream final : public QObject {
public:
    Stream(QObject* parent, base::Loop& loop, base::Socket::Events events)
        : QObject(parent), mLoop(loop), mEvents(std::make_shared<base::Socket::Events>(std::move(events))) {
        connect(&mSocket, &QSslSocket::readyRead, this, &Stream::receive);
        connect(&mSocket, &QSslSocket::errorOccurred, this, &Stream::fail);
        connect(&mSocket, &QSslSocket::disconnected, this, [this] { end({}); });
        mTimer.setSingleShot(true);
        connect(&mTimer, &QTimer::timeout, this,
                [this] { end(base::Error{base::httpError::network, "The server did not answer in time"}); });
    }

    ~Stream() override { mSocket.disconnect(this); }

    void open(const base::SocketAddress& address, std::chrono::milliseconds timeout) {
        mTimer.start(timeout);
        mSocket.setProxy(QNetworkProxy::NoProxy);
        connect(&mSocket, address.secure ? &QSslSocket::encrypted : &QSslSocket::connected, this, &Stream::begin);
        connect(&mSocket, &QSslSocket::connected, &mNextAttempt, &QTimer::stop);
        mNextAttempt.callOnTimeout([this, address] {
            if (mSocket.state() != QSslSocket::HostLookupState) connectTo(address);
        });
        mNextAttempt.start(std::chrono::seconds(4));
        connectTo(address);
    }

    void send(std::string_view bytes) {
        if (!mEvents) return;
        if (mOpen) {
            mSocket.write(bytes.data(), static_cast<qint64>(bytes.size()));
        } else {
            mWaiting.append(bytes);
        }
    }

    // The client has turned away; what it sent still leaves.
    void close() {
        if (!mEvents) return;
        mEvents = nullptr;
        if (mOpen) {
            leave();
        } else if (mWaiting.empty()) {
            deleteLater();
        }
    }

private:
    // The system repeats the first packet of an attempt ever more rarely, and goes on to the server's next address
    // only after half a minute. So there is a new attempt every few seconds. Every second one leaves out IPv6,
    // whose packets some lines swallow.
    void connectTo(const base::SocketAddress& address) {
        mSocket.abort();
        const auto host = QString::fromStdString(address.host);
        const auto protocol = mAttempts++ % 2 == 0 ? QSslSocket::AnyIPProtocol : QSslSocket::IPv4Protocol;
        if (address.secure)
            mSocket.connectToHostEncrypted(host, address.port, QSslSocket::ReadWrite, protocol);
        else
            mSocket.connectToHost(host, address.port, QSslSocket::ReadWrite, protocol);
    }

    void begin() {
        mTimer.stop();
        mOpen = true;
        mSocket.setSocketOption(QSslSocket::LowDelayOption, 1);
        mSocket.setSocketOption(QSslSocket::KeepAliveOption, 1);
        limitRetransmission(mSocket.socketDescriptor());
        mSocket.write(mWaiting.data(), static_cast<qint64>(mWaiting.size()));
        mWaiting = {};
        if (!mEvents) leave();
        notify(&base::Socket::Events::connected);
    }

    void leave() {
        mTimer.start(std::chrono::seconds(10));
        mSocket.disconnectFromHost();
    }

    void receive() {
        const auto bytes = mSocket.readAll();
        if (!bytes.isEmpty()) {
            notify(&base::Socket::Events::received,
                   std::string_view(bytes.constData(), static_cast<std::size_t>(bytes.size())));
        }
    }

    void fail(QAbstractSocket::SocketError error) {
        if (error == QAbstractSocket::HostNotFoundError && mAttempts > 1)
            return;  // it has no IPv4: wait for the next attempt
        if (error == QAbstractSocket::RemoteHostClosedError && mOpen) {
            receive();
            end({});
            return;
        }
        const bool distrusted = error == QAbstractSocket::SslHandshakeFailedError;
        end(base::Error{distrusted ? base::httpError::security : base::httpError::network,
                        mSocket.errorString().toStdString()});
    }

    void end(std::optional<base::Error> error) {
        mTimer.stop();
        deleteLater();
        const auto events = std::exchange(mEvents, nullptr);
        if (events && events->closed) guarded(mLoop, [&] { events->closed(std::move(error)); });
    }

    template <class Event, class... Arguments>
    void notify(Event event, Arguments... arguments) {
        const auto events = mEvents;  // the socket may be destroyed by its own event
        if (events && (*events).*event) guarded(mLoop, [&] { ((*events).*event)(arguments...); });
    }

    base::Loop& mLoop;
    std::shared_ptr<base::Socket::Events> mEvents;  // none after the end
    QSslSocket mSocket;
    QTimer mTimer, mNextAttempt;
    int mAttempts = 0;
    std::string mWaiting;
    bool mOpen = false;
};

class QtSocket final : public base::Socket {
public:
    explicit QtSocket(Stream* stream) : mStream(stream) {}
    ~QtSocket() override { close(); }

    void send(std::string_view bytes) override {
        if (mStream) mStream->send(bytes);
    }
    void close() override {
        if (mStream) mStream->close();
    }

private:
    const QPointer<Stream> mStream;
};

}  // namespace

std::unique_ptr<base::Socket> QtSockets::connect(const base::SocketAddress& address, base::Socket::Events events) {
    auto* stream = new Stream(&mStreams, mLoop, std::move(events));
    auto socket = std::make_unique<QtSocket>(stream);
    // A connection to an address without a name could fail at once, inside this call.
    QTimer::singleShot(0, stream, [stream, address, timeout = mConnectTimeout] { stream->open(address, timeout); });
    return socket;
}

}  // namespace qt
