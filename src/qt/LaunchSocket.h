// Lets only one client run with a profile folder. A second start hands its launch URL to the running client, over a
// local socket that only this user can open.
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

    // In the user's private runtime folder; empty when there is none.
    static QString pathFor(const QString& profileFolder);

    // False when another client is listening there; it has received the URL, which may be empty. Otherwise this is
    // the running client from now on.
    bool open(const QString& path, const std::string& url);
    // Begins with what has arrived since `open`.
    void receive(Receiver receiver);

private:
    void acceptAll();
    void accept(QLocalSocket& sender);

    Receiver mReceiver;
    QLocalServer mServer;
};

}  // namespace qt
