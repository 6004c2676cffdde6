// Sockets for tests: `server` receives the other end of each connection.
#pragma once

#include <functional>
#include <memory>
#include <string>
#include <utility>
#include <vector>

#include "base/Loop.h"
#include "base/ports/Socket.h"

namespace base {

class FakeSockets final : public Sockets {
public:
    // The server's end of one connection. What either end sends arrives in a later turn of the loop.
    class Peer : public std::enable_shared_from_this<Peer> {
    public:
        Peer(Loop& loop, SocketAddress address, Socket::Events client)
            : address(std::move(address)),
              mLoop(loop),
              mClient(std::make_shared<Socket::Events>(std::move(client))) {}

        void accept() {
            later([](Socket::Events& client) {
                if (client.connected) client.connected();
            });
        }
        void send(std::string bytes) {
            later([bytes = std::move(bytes)](Socket::Events& client) {
                if (client.received) client.received(bytes);
            });
        }
        // Without an error the stream is closed normally; with one the connection breaks.
        void close(std::optional<Error> error = {}) {
            mLoop.defer([self = shared_from_this(), error = std::move(error)] {
                auto client = std::exchange(self->mClient, nullptr);
                if (client && client->closed) client->closed(error);
            });
        }
        bool open() const { return mClient != nullptr; }

        const SocketAddress address;
        std::function<void(std::string_view)> received;  // from the client
        std::function<void()> closed;                    // by the client

    private:
        friend class FakeSockets;

        void later(std::function<void(Socket::Events&)> call) {
            mLoop.defer([self = shared_from_this(), call = std::move(call)] {
                if (auto client = self->mClient) call(*client);
            });
        }

        Loop& mLoop;
        std::shared_ptr<Socket::Events> mClient;
    };
    using Server = std::function<void(std::shared_ptr<Peer>)>;

    explicit FakeSockets(Loop& loop, Server server = {}) : server(std::move(server)), mLoop(loop) {}

    std::unique_ptr<Socket> connect(const SocketAddress& address, Socket::Events events) override {
        auto peer = std::make_shared<Peer>(mLoop, address, std::move(events));
        peers.push_back(peer);
        mLoop.defer([this, peer] {
            if (server && peer->open()) server(peer);
        });
        return std::make_unique<Client>(mLoop, std::move(peer));
    }

    Server server;  // it accepts or closes; without one, connections wait for the test
    std::vector<std::shared_ptr<Peer>> peers;

private:
    class Client final : public Socket {
    public:
        Client(Loop& loop, std::shared_ptr<Peer> peer) : mLoop(loop), mPeer(std::move(peer)) {}
        ~Client() override { close(); }

        void send(std::string_view bytes) override {
            mLoop.defer([peer = mPeer, bytes = std::string(bytes)] {
                if (peer->received) peer->received(bytes);
            });
        }
        void close() override {
            if (!std::exchange(mPeer->mClient, nullptr)) return;
            mLoop.defer([peer = mPeer] {
                if (peer->closed) peer->closed();
            });
        }

    private:
        Loop& mLoop;
        std::shared_ptr<Peer> mPeer;
    };

    Loop& mLoop;
};

}  // namespace base
