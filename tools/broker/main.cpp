// Puts the practice broker behind a socket on the loopback address: broker [PORT]
// It prints its address when it listens; port 0 takes a free one.
#include <QCoreApplication>
#include <QPointer>
#include <QTcpServer>
#include <QTcpSocket>
#include <iostream>
#include <memory>

#include "broker/Broker.h"
#include "broker/HttpConnection.h"
#include "qt/QtLoop.h"

namespace {

void serve(QTcpSocket& socket, broker::Broker& broker) {
    auto connection = std::make_shared<broker::HttpConnection>();
    QObject::connect(&socket, &QTcpSocket::disconnected, &socket, &QObject::deleteLater);
    QObject::connect(&socket, &QTcpSocket::readyRead, &socket, [&socket, &broker, connection] {
        const auto bytes = socket.readAll();
        connection->receive({bytes.data(), static_cast<std::size_t>(bytes.size())});
        while (auto request = connection->next()) {
            const bool head = request->method == "HEAD";
            broker.answer(*request, [guard = QPointer<QTcpSocket>(&socket), head](base::HttpResponse response) {
                if (!guard) return;
                const auto answer = broker::HttpConnection::encode(response, head);
                guard->write(answer.data(), static_cast<qint64>(answer.size()));
            });
        }
        if (connection->failed()) socket.abort();
    });
}

}  // namespace

int main(int count, char** arguments) {
    QCoreApplication application(count, arguments);
    qt::QtLoop loop;
    broker::Broker broker(loop);
    QTcpServer server;
    QObject::connect(&server, &QTcpServer::newConnection, [&] {
        while (auto socket = server.nextPendingConnection()) serve(*socket, broker);
    });
    const auto port = count > 1 ? QString(arguments[1]).toUShort() : quint16{0};
    if (!server.listen(QHostAddress::LocalHost, port)) {
        std::cerr << "The practice broker can't listen: " << server.errorString().toStdString() << "\n";
        return 1;
    }
    std::cout << "http://127.0.0.1:" << server.serverPort() << std::endl;
    return QCoreApplication::exec();
}
