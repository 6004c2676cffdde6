// A stream of bytes to a server, plain or through TLS with its certificate checked.
#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <string_view>

#include "base/Result.h"

namespace base {

struct SocketAddress {
    std::string host;
    std::uint16_t port = 0;
    bool secure = false;
};

// Destroying a socket closes it. After that, and after `close`, none of its callbacks runs. It may be destroyed
// inside one of them.
class Socket {
public:
    struct Events {
        std::function<void()> connected;
        std::function<void(std::string_view bytes)> received;
        // The stream has ended; without an error, the server closed it. Called once, also if connecting fails.
        std::function<void(std::optional<Error>)> closed;
    };

    virtual ~Socket() = default;

    virtual void send(std::string_view bytes) = 0;  // queued until connected; dropped after the end
    virtual void close() = 0;                       // closes after the queued bytes have been sent
};

class Sockets {
public:
    virtual ~Sockets() = default;

    // No event comes inside this call. Error codes are those of httpError.
    [[nodiscard]] virtual std::unique_ptr<Socket> connect(const SocketAddress& address, Socket::Events events) = 0;
};

}  // namespace base
