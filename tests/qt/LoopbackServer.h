// A server on the loopback address that answers every request with the same bytes, and remembers what it was sent.
#pragma once

#include <linux/filter.h>
#include <sys/socket.h>
#include <QFile>
#include <QSslCertificate>
#include <QSslConfiguration>
#include <QSslKey>
#include <QSslServer>
#include <QTcpSocket>
#include <QTimer>

#include <chrono>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

class LoopbackServer {
public:
    explicit LoopbackServer(std::string answer, bool secure = false,
                            const QHostAddress& address = QHostAddress::LocalHost, std::uint16_t port = 0)
        : answer(std::move(answer)), mSecure(secure) {
        if (secure) {
            auto server = std::make_unique<QSslServer>();
            server->setSslConfiguration(configuration());
            mServer = std::move(server);
        } else {
            mServer = std::make_unique<QTcpServer>();
        }
        mServer->listen(address, port);
        QObject::connect(mServer.get(), &QTcpServer::pendingConnectionAvailable, [this] { accept(); });
    }

    std::uint16_t port() const { return mServer->serverPort(); }
    std::string url(const std::string& path = "/") const {
        return (mSecure ? "https://127.0.0.1:" : "http://127.0.0.1:") + std::to_string(port()) + path;
    }
    static constexpr const char* certificateFile = "tests/qt/data/loopback.pem";
    static QSslCertificate certificate() { return QSslCertificate(pem()); }

    // From now on nothing that clients send on their open connections arrives, nor is it acknowledged.
    void losePackets() const {
        for (const auto* socket : mServer->findChildren<QTcpSocket*>()) losePackets(socket->socketDescriptor());
    }
    // Some systems allow that only to root.
    bool canLosePackets() const { return losePackets(mServer->socketDescriptor()) && setReachable(true); }
    // Until it is reachable again, clients try in vain to connect.
    bool setReachable(bool value) const {
        const auto listener = mServer->socketDescriptor();
        if (!value) return losePackets(listener);
        const int unused = 0;
        return setsockopt(static_cast<int>(listener), SOL_SOCKET, SO_DETACH_FILTER, &unused, sizeof unused) == 0;
    }
    // Until then, clients connect, but nothing that they send on these connections ever arrives.
    void loseData() const {
        filterPackets(mServer->socketDescriptor(),
                      {BPF_STMT(BPF_LD | BPF_B | BPF_ABS, 12),  // the header's length
                       BPF_STMT(BPF_ALU | BPF_AND | BPF_K, 0xf0), BPF_STMT(BPF_ALU | BPF_RSH | BPF_K, 2),
                       BPF_STMT(BPF_MISC | BPF_TAX, 0), BPF_STMT(BPF_LD | BPF_W | BPF_LEN, 0),
                       BPF_JUMP(BPF_JMP | BPF_JEQ | BPF_X, 0, 0, 1), BPF_STMT(BPF_RET | BPF_K, 0xffff'ffff),
                       BPF_STMT(BPF_RET | BPF_K, 0)});
    }

    std::string answer;
    bool closes = true;    // after answering
    std::string received;  // in all connections
    int connections = 0;
    struct Trickle {
        std::string bytes;
        std::chrono::milliseconds period{};
    } trickle;                 // sent again and again after the answer
    std::size_t trickled = 0;  // bytes

private:
    static bool losePackets(qintptr socket) { return filterPackets(socket, {BPF_STMT(BPF_RET | BPF_K, 0)}); }
    static bool filterPackets(qintptr socket, std::vector<sock_filter> steps) {
        const sock_fprog program{static_cast<unsigned short>(steps.size()), steps.data()};
        return setsockopt(static_cast<int>(socket), SOL_SOCKET, SO_ATTACH_FILTER, &program, sizeof program) == 0;
    }

    static QByteArray pem() {
        QFile file(certificateFile);
        return file.open(QFile::ReadOnly) ? file.readAll() : QByteArray();
    }

    static QSslConfiguration configuration() {
        QSslConfiguration result = QSslConfiguration::defaultConfiguration();
        result.setLocalCertificate(certificate());
        result.setPrivateKey(QSslKey(pem(), QSsl::Ec));
        return result;
    }

    void accept() {
        while (auto* socket = mServer->nextPendingConnection()) {
            ++connections;
            QObject::connect(socket, &QTcpSocket::readyRead, socket, [this, socket] { serve(*socket); });
            if (socket->bytesAvailable() > 0) serve(*socket);
        }
    }

    // A line, or the head of a request with all of its body.
    bool isWhole() const {
        constexpr std::string_view name = "\r\nContent-Length: ";
        const auto length = received.rfind(name), end = received.rfind("\r\n\r\n");
        if (length == std::string::npos || end == std::string::npos || end < length)
            return received.ends_with('\n');
        return received.size() >= end + 4 + std::stoul(received.substr(length + name.size()));
    }

    void serve(QTcpSocket& socket) {
        received += socket.readAll().toStdString();
        if (!isWhole()) return;
        socket.write(answer.data(), static_cast<qint64>(answer.size()));
        if (closes) socket.disconnectFromHost();
        if (!trickle.bytes.empty()) startTrickle(socket);
    }

    void startTrickle(QTcpSocket& socket) {
        auto* timer = new QTimer(&socket);
        timer->callOnTimeout([this, &socket] {
            if (socket.state() != QAbstractSocket::ConnectedState || socket.bytesToWrite() > 0) return;
            socket.write(trickle.bytes.data(), static_cast<qint64>(trickle.bytes.size()));
            trickled += trickle.bytes.size();
        });
        timer->start(trickle.period);
    }

    const bool mSecure;
    std::unique_ptr<QTcpServer> mServer;
};
