#include "qt/LaunchSocket.h"

#include <QLocalSocket>
#include <QStandardPaths>

namespace qt {
namespace {

constexpr int launchTimeout = 2000;  // milliseconds

bool connectToClient(QLocalSocket& socket, const QString& path) {
    if (path.isEmpty()) return false;
    socket.connectToServer(path);
    return socket.waitForConnected(launchTimeout);
}

}  // namespace

QString LaunchSocket::defaultPath() {
    const auto folder = QStandardPaths::writableLocation(QStandardPaths::RuntimeLocation);
    return folder.isEmpty() ? folder : folder + "/trading-client.launch";
}

bool LaunchSocket::handOver(const QString& path, const std::string& url) {
    QLocalSocket socket;
    if (!connectToClient(socket, path)) return false;
    socket.write(QByteArray::fromStdString(url + '\n'));
    return socket.waitForBytesWritten(launchTimeout);
}

bool LaunchSocket::listen(const QString& path, Receiver receiver) {
    if (QLocalSocket probe; path.isEmpty() || connectToClient(probe, path)) return false;
    mReceiver = std::move(receiver);
    QLocalServer::removeServer(path);  // left behind by a client that crashed
    mServer.setSocketOptions(QLocalServer::UserAccessOption);
    QObject::connect(&mServer, &QLocalServer::newConnection, &mServer, [this] {
        while (auto* sender = mServer.nextPendingConnection()) accept(*sender);
    });
    return mServer.listen(path);
}

// One line counts. Without its line feed a URL may be cut off, and is dropped.
void LaunchSocket::accept(QLocalSocket& sender) {
    QObject::connect(&sender, &QLocalSocket::disconnected, &sender, &QObject::deleteLater);
    QObject::connect(&sender, &QLocalSocket::readyRead, &sender, [this, &sender] {
        if (!sender.canReadLine() && sender.bytesAvailable() <= longestUrl) return;
        const auto line = sender.readLine(longestUrl + 1);
        sender.abort();
        if (line.endsWith('\n')) mReceiver(line.chopped(1).toStdString());
    });
}

}  // namespace qt
