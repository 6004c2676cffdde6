#include "qt/QtSockets.h"

#include <QHostInfo>
#include <QNetworkProxy>
#include <QPointer>
#include <QSslSocket>
#include <QTimer>
#include <algorithm>

#include "base/ports/HttpClient.h"
#include "qt/Guarded.h"
#include "qt/Retransmission.h"

namespace qt {

namespace {

// IPv6 and IPv4 in turns: some lines swallow the packets of one of them.
QList<QHostAddress> alternating(QList<QHostAddress> addresses) {
    for (qsizetype i = 1; i < addresses.size(); ++i) {
        const auto next = addresses.begin() + i;
        const auto isOther = [&](const auto& each) { return each.protocol() != next[-1].protocol(); };
        const auto other = std::find_if(next, addresses.end(), isOther);
        if (other != addresses.end()) std::rotate(next, other, other + 1);
    }
    return addresses;
}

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
        mNextAttempt.callOnTimeout([this, address] { connectToNext(address); });
        const auto host = QString::fromStdString(address.host);
        const QHostAddress known(host);
        if (known.isNull()) return lookUp(host);
        mAddresses = {known};  // a look-up would ask for its name
        mNextAttempt.start(0);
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
    // A look-up that fails only after seconds has got no answer: the line may be lost for the moment.
    void lookUp(const QString& host) {
        QHostInfo::lookupHost(host, this, [this, host, begun = mLoop.now()](const QHostInfo& found) {
            mAddresses = alternating(found.addresses());
            if (!mAddresses.isEmpty()) return mNextAttempt.start(0);
            if (mLoop.now() - begun >=
                std::chrono::seconds(4))  // not at once: Qt could return the same result again
                return QTimer::singleShot(100, this, [this, host] { lookUp(host); });
            end(base::Error{base::httpError::network, found.errorString().toStdString()});
        });
    }

    // The system repeats the first packet of an attempt ever more rarely, and Qt goes on to the server's next
    // address only after half a minute. So the addresses take turns of a few seconds.
    void connectToNext(const base::SocketAddress& address) {
        if (mSocket.state() != QSslSocket::UnconnectedState) mRefusals = 0;  // the last one was silent
        mSocket.abort();
        mNextAttempt.start(std::chrono::seconds(4));
        mAddresses.append(mAddresses.takeFirst());
        const auto current = mAddresses.last().toString();
        if (address.secure)
            mSocket.connectToHostEncrypted(current, address.port, QString::fromStdString(address.host));
        else
            mSocket.connectToHost(current, address.port);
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
        // A server that is starting again refuses for a moment. So the attempt fails only when all addresses
        // refuse.
        if (mNextAttempt.isActive() && ++mRefusals < mAddresses.size()) return mNextAttempt.start(0);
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
    QList<QHostAddress> mAddresses;  // the current one is the last
    int mRefusals = 0;               // in a row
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
