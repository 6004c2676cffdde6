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

// The first line is the URL, the second one the token. Clients of older versions write and read only the first.
bool handOver(const QString& path, const Launch& launch) {
    QLocalSocket socket;
    socket.connectToServer(path);
    if (!socket.waitForConnected(launchTimeout)) return false;
    const auto url = launch.url.substr(0, launch.url.find('\n'));
    socket.write(QByteArray::fromStdString(url + '\n' + launch.startToken + '\n'));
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

bool LaunchSocket::open(const QString& path, const Launch& launch) {
    if (path.isEmpty()) return true;
    QLockFile otherStarts(path + ".lock");  // a double click starts two clients at once
    otherStarts.tryLock(2 * launchTimeout);
    if (handOver(path, launch)) return false;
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

void LaunchSocket::accept(QLocalSocket& sender) {
    if (sender.state() == QLocalSocket::UnconnectedState) return read(sender);
    QObject::connect(&sender, &QLocalSocket::disconnected, &sender, [this, &sender] { read(sender); });
}

// Without its line feed a URL may be cut off, and is dropped.
void LaunchSocket::read(QLocalSocket& sender) {
    const auto url = sender.readLine(longestUrl + 1), token = sender.readLine(longestUrl + 1);
    sender.deleteLater();
    if (url.endsWith('\n')) mReceiver({url.chopped(1).toStdString(), token.trimmed().toStdString()});
}

}  // namespace qt
