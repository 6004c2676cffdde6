// Whatever a server sends after a good beginning, the client neither crashes nor hangs; nor does the server's end
// whatever a client sends.
#include <cstdint>

#include "base/fakes/FakeSockets.h"
#include "base/fakes/SimulatedLoop.h"
#include "net/rtmp/Connection.h"
#include "net/rtmp/ServerConnection.h"

namespace {

using namespace net::rtmp;

// Without chunks, so that the search finds its way behind the handshake.
class Line {
public:
    Line() : client(mLoop, mSockets, ObjectEncoding::amf3, events()) {
        mSockets.server = [this](std::shared_ptr<base::FakeSockets::Peer> peer) {
            peer->received = [this](std::string_view bytes) { server.receive(bytes); };
            peer->accept();
        };
        // The callback for new peers is set before this call, so the fake server accepts the
        // client and takes its bytes from the first one on.
        if (client.connect("rtmp://host/trading")) {
            mStream = client.openStream({}, {});
            turn();
        }
        mStream = client.openStream(streamEvents(), std::chrono::seconds(5));
        mStream->play("prices");
        turn();
    }

    // Needs a connected peer, because front() of an empty list is undefined.
    void toClient(std::string_view bytes) { mSockets.peers.front()->send(std::string(bytes)); }
    // Runs what is due now without moving the simulated time, so the five seconds given to the
    // stream do not pass here.
    void turn() { mLoop.advance(std::chrono::milliseconds(0)); }

private:
    Connection::Events events() {
        Connection::Events events;
        events.methods["onMessage"] = [](const Values&) {};
        return events;
    }
    static Stream::Events streamEvents() {
        Stream::Events events;
        events.data["px"] = [](const Values&) {};
        return events;
    }

    // The loop and the sockets stand above the client and the server, so they are built before
    // them and destroyed after them.
    base::SimulatedLoop mLoop;
    base::FakeSockets mSockets{mLoop};
    std::unique_ptr<Stream> mStream;

public:
    Connection client;
    ServerConnection server{1, [this](std::string_view bytes) { toClient(bytes); }, {}};
};

}  // namespace

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    if (size == 0) return 0;
    const std::string_view bytes(reinterpret_cast<const char*>(data) + 1, size - 1);
    Line line;
    // An even first byte sends the rest to the client in two pieces, so a message can be cut in
    // the middle: five bytes go as two and three. An odd one gives it all to the server at once.
    if (data[0] % 2 == 0) {
        line.toClient(bytes.substr(0, bytes.size() / 2));
        line.toClient(bytes.substr(bytes.size() / 2));
    } else {
        line.server.receive(bytes);
    }
    line.turn();
    return 0;
}
