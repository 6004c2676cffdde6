// A client's connection to an RTMP server: remote calls in both directions, and streams that the server plays.
//
//   Connection::Events events;
//   events.status = [this](const Status& status) { onStatus(status); };
//   events.methods["receive"] = [this](const Values& arguments) { onMessage(arguments); };
//   mConnection.emplace(loop, sockets, ObjectEncoding::amf3, std::move(events));
//   mConnection->connect("rtmp://trade.example.com/trading");
//
// Every event is delivered in a later turn of the loop than the call that caused it. Inside an event the connection
// may be closed, reconnected or destroyed.
#pragma once

#include <chrono>
#include <functional>
#include <map>
#include <memory>
#include <string>
#include <string_view>

#include "base/Result.h"
#include "net/rtmp/Command.h"
#include "net/rtmp/Status.h"
#include "net/rtmp/Stream.h"

namespace base {
class Loop;
class Sockets;
}  // namespace base

namespace net::rtmp {

class ClientLine;

// An error below the protocol level.
struct Fault {
    enum class Kind {
        security,
        inputOutput,
        asynchronous,  // a call or data message arrived whole but cannot be decoded
    };

    Kind kind;
    std::string type;  // "securityError", "networkError", "asyncError"
    std::string text;

    std::string describe(std::string_view connectionName) const;
};

class Connection final {
public:
    struct Events {
        // "NetConnection.Connect.Success" when calls can be made. The end of a connection is reported once: as
        // "...Connect.Rejected" or "...Connect.Failed" at level "error" before that success, as "...Connect.Closed"
        // after it.
        std::function<void(const Status&)> status;
        // A certificate that cannot be trusted ends the attempt without a status. A server that breaks the
        // protocol is such a fault too, followed by the status of the end.
        std::function<void(const Fault&)> fault;
        // All that the server can call. Other names are ignored.
        Methods methods;
        // Called before whatever has arrived is handled.
        std::function<void()> received;
    };
    // How a silent server is found out.
    struct Watch {
        std::chrono::milliseconds silence;   // after which it is asked
        std::chrono::milliseconds patience;  // between questions that stay unanswered
        std::function<void()> ask;           // makes a call with a result handler
    };
    // What the server answered, or why it refused. Comes once, with an error when the connection is lost first.
    using ResultHandler = std::function<void(base::Result<base::Value>)>;

    Connection(base::Loop& loop, base::Sockets& sockets, ObjectEncoding encoding, Events events);
    ~Connection();  // closes
    Connection(Connection&&) noexcept = default;
    Connection& operator=(Connection&&) = delete;

    // Closes an open connection, then connects. It fails at once only for an invalid address.
    base::Result<void> connect(std::string_view url, Values arguments = {});
    bool connected() const;

    // False when nothing was sent: not connected, or an argument has no form in this connection's encoding.
    bool call(std::string_view method, Values arguments = {}, ResultHandler handler = {});

    // Asks a silent server again and again. If one that has answered calls before leaves several questions
    // unanswered and sends nothing else, the connection ends as if the server had closed it. A server that never
    // answers calls may just have nothing to say. After the device has slept, the server is asked at once and given
    // less time. The watch ends with the connection.
    void watch(Watch watch);

    // Streams of a connection end with it.
    std::unique_ptr<Stream> openStream(Stream::Events events, std::chrono::milliseconds bufferTime);

    // No event comes after this.
    void close();

private:
    std::shared_ptr<ClientLine> mLine;
};

}  // namespace net::rtmp
