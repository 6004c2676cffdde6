// TCP and TLS streams through Qt.
#pragma once

#include <QObject>
#include <chrono>

#include "base/Loop.h"
#include "base/ports/Socket.h"

namespace qt {

class QtSockets final : public base::Sockets {
public:
    explicit QtSockets(base::Loop& loop, std::chrono::milliseconds connectTimeout = std::chrono::seconds(30))
        : mLoop(loop), mConnectTimeout(connectTimeout) {}

    [[nodiscard]] std::unique_ptr<base::Socket> connect(const base::SocketAddress& address,
                                                        base::Socket::Events events) override;

private:
    base::Loop& mLoop;
    const std::chrono::milliseconds mConnectTimeout;
    QObject mStreams;  // their parent
};

}  // namespace qt
