// The server's end of an RTMP connection, for the practice broker and tests.
//
// It has no socket: bytes come in through `receive`, and go out through the function given.
// Not to be destroyed inside its events.
#pragma once

#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <string_view>

#include "net/rtmp/Command.h"
#include "net/rtmp/Link.h"
#include "net/rtmp/Status.h"

namespace net::rtmp {

class ServerConnection final {
public:
    struct Events {
        // The client asks to connect with these arguments. Returning a status refuses it.
        std::function<std::optional<Status>(const std::string& application, const Values& arguments)> connect;
        // A remote call. The return value is sent as the answer if the client wants one.
        std::function<base::Value(const std::string& method, const Values& arguments)> call;
        std::function<void(std::uint32_t stream, const std::string& name)> play;
        std::function<void(std::uint32_t stream)> stop;
    };

    ServerConnection(std::uint32_t seed, Link::Send send, Events events);

    void receive(std::string_view bytes);
    // The client breaks the protocol or was refused: close the socket.
    bool over() const { return mOver; }

    // Calls a method of the client. Objects are sent in the encoding that it asked for.
    void call(std::string_view method, Values arguments);
    void sendStatus(const Status& status, std::uint32_t stream = 0);
    void sendData(std::uint32_t stream, std::string_view name, Values arguments);

private:
    void handle(const Command& command);
    void handleConnect(const Command& command);
    void answer(const Command& command, std::string_view name, base::Value result);
    void send(const Command& command);

    Link mLink;
    const Events mEvents;
    ObjectEncoding mEncoding = ObjectEncoding::amf0;
    std::uint32_t mLastStream = 0;
    bool mConnected = false;
    bool mOver = false;
};

}  // namespace net::rtmp
