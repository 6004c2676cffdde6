// Puts the practice broker behind sockets on the loopback address: broker [PORT [STREAM_PORT [TRADING_PORT]]]
// It prints its address when it listens; port 0 takes a free one.
#include <QCoreApplication>
#include <QPointer>
#include <QTcpServer>
#include <QTcpSocket>
#include <functional>
#include <iostream>
#include <memory>

#include "broker/Broker.h"
#include "broker/HostsDescriptor.h"
#include "broker/HttpConnection.h"
#include "broker/vorn/Server.h"
#include "qt/QtLoop.h"

namespace {

// The view is valid only as long as the bytes. A temporary passed to it lasts until the end of the
// calling statement.
std::string_view viewOf(const QByteArray& bytes) { return {bytes.data(), static_cast<std::size_t>(bytes.size())}; }

void serveHttp(QTcpSocket& socket, broker::Broker& broker) {
    // Shared with the handler below, which keeps the parser's state from one read to the next and
    // frees it with the socket.
    auto connection = std::make_shared<broker::HttpConnection>();
    QObject::connect(&socket, &QTcpSocket::readyRead, &socket, [&socket, &broker, connection] {
        connection->receive(viewOf(socket.readAll()));
        // One read may hold several requests or just a part of one.
        while (auto request = connection->next()) {
            const bool head = request->method == "HEAD";
            // The reply may come long after this call, when the client has gone. The guard is null
            // once the socket is deleted.
            broker.answer(*request, [guard = QPointer<QTcpSocket>(&socket), head](base::HttpResponse response) {
                if (!guard) return;
                if (response.status == broker::Service::noAnswer) return guard->abort();
                const auto answer = broker::HttpConnection::encode(response, head);
                guard->write(answer.data(), static_cast<qint64>(answer.size()));
            });
        }
        if (connection->failed()) socket.abort();
    });
}

// A server needs a `connect` that takes a sender and a closer and returns a pointer to a line with
// `receive`.
template <class RtmpServer>
void serveRtmp(QTcpSocket& socket, RtmpServer& server) {
    QPointer<QTcpSocket> guard(&socket);
    const auto line = server.connect(
        [guard](std::string_view bytes) {
            if (guard) guard->write(bytes.data(), static_cast<qint64>(bytes.size()));
        },
        [guard] {
            if (guard) guard->disconnectFromHost();
        });
    QObject::connect(&socket, &QTcpSocket::readyRead, &socket,
                     [&socket, line] { line->receive(viewOf(socket.readAll())); });
}

bool listen(QTcpServer& server, const char* port, std::function<void(QTcpSocket&)> serve) {
    QObject::connect(&server, &QTcpServer::newConnection, [&server, serve = std::move(serve)] {
        while (auto socket = server.nextPendingConnection()) {
            // Deleted later and not at once, because the signal can come while a handler of this
            // socket is still running.
            QObject::connect(socket, &QTcpSocket::disconnected, socket, &QObject::deleteLater);
            serve(*socket);
        }
    });
    // Text that is no port number, such as "abc" or "70000", converts to 0 and so takes a free
    // port.
    if (server.listen(QHostAddress::LocalHost, QString(port).toUShort())) return true;
    std::cerr << "The practice broker can't listen: " << server.errorString().toStdString() << "\n";
    return false;
}

}  // namespace

int main(int count, char** arguments) {
    QCoreApplication application(count, arguments);
    qt::QtLoop loop;
    broker::Broker broker(loop);
    // Declared after the broker, so that the servers and the sockets they own are destroyed before
    // it.
    QTcpServer http, stream, trading;
    if (!listen(http, count > 1 ? arguments[1] : "0", [&](QTcpSocket& socket) { serveHttp(socket, broker); }) ||
        !listen(stream, count > 2 ? arguments[2] : "0",
                [&](QTcpSocket& socket) { serveRtmp(socket, broker.prices()); }) ||
        !listen(trading, count > 3 ? arguments[3] : "0",
                [&](QTcpSocket& socket) { serveRtmp(socket, broker.vorn()); }))
        return 1;
    // Only now are the real ports known, since a requested 0 is replaced when listening begins.
    broker.hosts().setStreamPort(stream.serverPort());
    broker.hosts().setTradingPort(trading.serverPort());
    broker.vorn().setPricePort(stream.serverPort());
    // Printed once everything listens and the ports are passed on. The flush lets a program that
    // waits for the address read it at once.
    std::cout << "http://127.0.0.1:" << http.serverPort() << std::endl;
    return QCoreApplication::exec();
}
