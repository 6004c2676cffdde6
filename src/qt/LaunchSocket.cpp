#include "qt/LaunchSocket.h"

#include <QCryptographicHash>
#include <QDir>
#include <QFileInfo>
#include <QLocalSocket>
#include <QLockFile>
#include <QStandardPaths>

namespace qt {
namespace {

constexpr int launchTimeout = 2000;  // milliseconds

bool handOver(const QString& path, const std::string& url) {
    QLocalSocket socket;
    socket.connectToServer(path);
    if (!socket.waitForConnected(launchTimeout)) return false;
    socket.write(QByteArray::fromStdString(url + '\n'));
    socket.waitForBytesWritten(launchTimeout);
    return true;
}

}  // namespace

QString LaunchSocket::pathFor(const QString& profileFolder) {
    const auto runtime = QStandardPaths::writableLocation(QStandardPaths::RuntimeLocation);
    if (runtime.isEmpty()) return runtime;
    QDir().mkpath(profileFolder);  // one that doesn't exist has no canonical path
    const auto folder = QFileInfo(profileFolder).canonicalFilePath().toUtf8();
    const auto id = QCryptographicHash::hash(folder, QCryptographicHash::Sha1).toHex().left(16);
    return runtime + "/trading-client-" + id + ".launch";
}

bool LaunchSocket::open(const QString& path, const std::string& url) {
    if (path.isEmpty()) return true;
    QLockFile otherStarts(path + ".lock");  // a double click starts two clients at once
    otherStarts.tryLock(2 * launchTimeout);
    if (handOver(path, url)) return false;
    QLocalServer::removeServer(path);  // left behind by a client that crashed
    mServer.setSocketOptions(QLocalServer::UserAccessOption);
    mServer.listen(path);
    return true;
}

void LaunchSocket::receive(Receiver receiver) {
    mReceiver = std::move(receiver);
    QObject::connect(&mServer, &QLocalServer::newConnection, &mServer, [this] { acceptAll(); });
    acceptAll();
}

void LaunchSocket::acceptAll() {
    while (auto* sender = mServer.nextPendingConnection()) accept(*sender);
}

// One line counts. Without its line feed a URL may be cut off, and is dropped.
void LaunchSocket::accept(QLocalSocket& sender) {
    const auto read = [this, &sender] {
        if (!sender.canReadLine() && sender.bytesAvailable() <= longestUrl) return;
        const auto line = sender.readLine(longestUrl + 1);
        sender.abort();
        if (line.endsWith('\n')) mReceiver(line.chopped(1).toStdString());
    };
    QObject::connect(&sender, &QLocalSocket::disconnected, &sender, &QObject::deleteLater);
    QObject::connect(&sender, &QLocalSocket::readyRead, &sender, read);
    read();
}

}  // namespace qt
