// Lets only one client run with a profile folder. A second start hands itself over to the running client, through a
// local socket that only this user can open.
#pragma once

#include <functional>
#include <string>

#include <QLocalServer>

class QLocalSocket;

namespace qt {

// Both may be empty.
struct Launch {
    std::string url, startToken;
};

class LaunchSocket {
public:
    using Receiver = std::function<void(const Launch& launch)>;
    static constexpr qint64 longestUrl = 8192;

    // In the user's private runtime folder; empty when there is none.
    static QString pathFor(const QString& profileFolder);

    // False when another client is listening there; it has received the launch. Otherwise this is the running
    // client from now on.
    bool open(const QString& path, const Launch& launch);
    // Begins with what has arrived since `open`.
    void receive(Receiver receiver);

private:
    void acceptAll();
    void accept(QLocalSocket& sender);
    void read(QLocalSocket& sender);

    Receiver mReceiver;
    QLocalServer mServer;
};

}  // namespace qt
