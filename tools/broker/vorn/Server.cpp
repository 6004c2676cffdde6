#include "broker/vorn/Server.h"

#include <optional>
#include <string>
#include <utility>

#include "base/NumberText.h"
#include "broker/vorn/Vorn2Conversation.h"
#include "broker/vorn/VornConversation.h"
#include "net/rtmp/ServerConnection.h"

namespace broker::vorn {

class Server::Client final : public PriceServer::Line {
public:
    Client(Services& services, std::uint32_t seed, PriceServer::Send send, std::function<void()> close)
        : mServices(services), mClose(std::move(close)), mConnection(seed, std::move(send), events()) {}

    void receive(std::string_view bytes) override {
        if (mClose) mConnection.receive(bytes);
        if (mConnection.over()) drop();
    }

    void drop() {
        if (const auto close = std::exchange(mClose, nullptr)) close();
    }

    Conversation* conversation() const { return mClose ? mConversation.get() : nullptr; }

private:
    net::rtmp::ServerConnection::Events events() {
        net::rtmp::ServerConnection::Events events;
        events.connect = [this](const std::string& application, const net::rtmp::Values&) {
            return open(application);
        };
        events.call = [this](const std::string&, const net::rtmp::Values& arguments) {
            if (conversation() && !arguments.empty()) mConversation->onCall(arguments.front());
            return base::Value();
        };
        return events;
    }

    std::optional<net::rtmp::Status> open(const std::string& application) {
        const Conversation::Wire wire{[this](std::string_view method, base::Value argument) {
                                          if (mClose) mConnection.call(method, {std::move(argument)});
                                      },
                                      [this] { drop(); }};
        if (application == "vorn/trading") mConversation = std::make_unique<VornConversation>(mServices, wire);
        if (application == "vorn2/trading") mConversation = std::make_unique<Vorn2Conversation>(mServices, wire);
        if (mConversation) return std::nullopt;
        return net::rtmp::Status{std::string(net::rtmp::statusCode::rejected), "error",
                                 "There is no such application"};
    }

    Services& mServices;
    std::function<void()> mClose;  // null once the line is closed
    std::unique_ptr<Conversation> mConversation;
    net::rtmp::ServerConnection mConnection;
};

Server::Server(const Desk& desk, Users& users, Faults& faults)
    : mServices{desk,
                faults,
                {desk.loop, users, faults},
                {desk.loop, desk.market, desk.book},
                {desk.loop, desk.market}},
      // Before the book's other listeners, whose own changes would otherwise be reported first.
      mBookChanges(
          desk.book.subscribe(bookChanged, [this](BookEvent& event) { onBookChanged(event); }, {.priority = 1})) {
    setPricePort(1935);
}

Server::~Server() = default;

std::shared_ptr<PriceServer::Line> Server::connect(PriceServer::Send send, std::function<void()> close) {
    auto client = std::make_shared<Client>(mServices, ++mLastSeed, std::move(send), std::move(close));
    mClients.push_back(client);
    return client;
}

void Server::setPricePort(int port) { mServices.priceUrl = "rtmp://127.0.0.1:" + base::toText(port) + "/prices"; }

void Server::endSessions(std::string_view reason) {
    mServices.sessions.closeAll();
    for (const auto& client : clients()) {
        if (auto* conversation = client->conversation()) conversation->endSession(reason.starts_with("ORA-20176"));
    }
}

void Server::dropLines() {
    for (const auto& client : clients()) client->drop();
}

void Server::sendRaw(std::string_view bytes) {
    for (const auto& client : clients()) {
        if (auto* conversation = client->conversation()) conversation->sendRaw(std::string(bytes));
    }
}

void Server::onBookChanged(const BookEvent& event) {
    if (sessions() == 0) return;
    const auto change = mServices.rows.change(event);
    const auto login = mServices.desk.book.account(event.accountId)->login;
    mServices.sessions.record(login, change);
    for (const auto& client : clients()) {
        if (auto* conversation = client->conversation()) conversation->onChange(login, change);
    }
}

std::vector<std::shared_ptr<Server::Client>> Server::clients() {
    std::erase_if(mClients, [](const auto& client) { return client.expired(); });
    return {mClients.begin(), mClients.end()};
}

}  // namespace broker::vorn
