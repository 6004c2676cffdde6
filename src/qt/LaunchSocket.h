// Hands a launch URL from a second start of the program to the client that is already running, over a local socket
// that only this user can open.
#pragma once

#include <functional>
#include <string>

#include <QLocalServer>

class QLocalSocket;

namespace qt {

class LaunchSocket {
public:
    using Receiver = std::function<void(const std::string& url)>;
    static constexpr qint64 longestUrl = 8192;

    static QString defaultPath();  // in the user's private runtime folder; empty when there is none

    // False when no client listens there.
    static bool handOver(const QString& path, const std::string& url);

    // False when another client already listens there, or the socket cannot be created.
    bool listen(const QString& path, Receiver receiver);

private:
    void accept(QLocalSocket& sender);

    Receiver mReceiver;
    QLocalServer mServer;
};

}  // namespace qt
