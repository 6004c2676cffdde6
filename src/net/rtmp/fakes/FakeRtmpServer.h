// An RTMP server for tests: it accepts every connection of the fake sockets, records the calls it receives and can
// call the client.
//
//   FakeRtmpServer server(sockets);
//   connection.connect("rtmp://host/trading");
//   loop.advance(0ms);
//   server.last().connection.call("receive", {bytes});
#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "base/fakes/FakeSockets.h"
#include "net/rtmp/ChunkWriter.h"
#include "net/rtmp/ServerConnection.h"

namespace net::rtmp {

// Installs itself as the server of the fake sockets, so that each new peer gets a `Client` whose
// connection reads from and writes to that peer. Events are recorded in the client's calls before
// `refuse` or `answer` is asked. The handlers hold the server's address, so it must stay in place
// while the sockets can still call it.
class FakeRtmpServer final {
public:
    struct Call {
        std::string method;  // also "connect", "play" and "stop"
        Values arguments;
    };

    struct Client {
        // `line` is declared before `connection` and so is ready when the send function takes its
        // pointer. The events refer to this client, so it must not move; that is why `clients`
        // holds pointers.
        Client(std::shared_ptr<base::FakeSockets::Peer> peer, FakeRtmpServer& server)
            : line(std::move(peer)),
              connection(
                  1, [line = line.get()](std::string_view bytes) { line->send(std::string(bytes)); },
                  server.eventsOf(*this)) {}

        void drop(std::optional<base::Error> error = {}) { line->close(std::move(error)); }
        // A single byte cannot hold even the name with which a command starts.
        void sendMalformedCall() { line->send(ChunkWriter().write({MessageType::commandAmf0, 0, 0, "?"})); }

        const std::shared_ptr<base::FakeSockets::Peer> line;
        std::string application;
        std::vector<Call> calls;
        ServerConnection connection;
    };

    explicit FakeRtmpServer(base::FakeSockets& sockets) {
        sockets.server = [this](std::shared_ptr<base::FakeSockets::Peer> peer) {
            // Clients stay in the list after a drop, so their calls can still be examined.
            const auto client = clients.emplace_back(std::make_shared<Client>(std::move(peer), *this));
            client->line->received = [client = client.get()](std::string_view bytes) {
                client->connection.receive(bytes);
                // Checked after `receive`, when a refusal has already been sent to the peer.
                if (client->connection.over()) client->drop();
            };
            client->line->accept();
        };
    }

    // Needs at least one client.
    Client& last() { return *clients.back(); }

    std::vector<std::shared_ptr<Client>> clients;
    std::function<std::optional<Status>(Client&)> refuse;     // if empty, all clients are accepted
    std::function<base::Value(Client&, const Call&)> answer;  // may call back; none: absent values

private:
    ServerConnection::Events eventsOf(Client& client) {
        ServerConnection::Events events;
        events.connect = [this, &client](const std::string& application, const Values& arguments) {
            client.application = application;
            client.calls.push_back({"connect", arguments});
            return refuse ? refuse(client) : std::nullopt;
        };
        events.call = [this, &client](const std::string& method, const Values& arguments) {
            // A copy, because `answer` may lead to further calls, and a growing vector would
            // invalidate a reference into it.
            const Call call = client.calls.emplace_back(Call{method, arguments});
            return answer ? answer(client, call) : base::Value();
        };
        events.play = [&client](std::uint32_t, const std::string& name) {
            client.calls.push_back({"play", {name}});
        };
        events.stop = [&client](std::uint32_t) { client.calls.push_back({"stop", {}}); };
        return events;
    }
};

}  // namespace net::rtmp
