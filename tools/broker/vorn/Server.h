// Serves the vorn and vorn2 protocols over RTMP, as the applications "vorn/trading" and "vorn2/trading".
#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <string_view>
#include <vector>

#include "broker/PriceServer.h"
#include "broker/vorn/Conversation.h"

namespace broker::vorn {

class Server {
public:
    static constexpr int usualPort = 1936;

    Server(const Desk& desk, Users& users, Faults& faults);
    ~Server();

    // As for the price server: whoever holds the socket holds the line.
    std::shared_ptr<PriceServer::Line> connect(PriceServer::Send send, std::function<void()> close);
    void setPricePort(int port);
    void setHttpAddress(std::string address) { mServices.rows.setHttpAddress(std::move(address)); }

    bool isLoggedIn(std::string_view sessionId) const { return mServices.sessions.contains(sessionId); }
    const User* userOf(std::string_view sessionId) const { return mServices.sessions.userOf(sessionId); }
    std::size_t sessions() const { return mServices.sessions.size(); }

    void endSessions(
        std::string_view reason);          // "ORA-20176: ..." lets clients log in again; all else logs them out
    void dropLines();                      // the sessions remain
    void sendRaw(std::string_view bytes);  // to all clients, as the content of one message
    void setCensor(std::function<bool(std::string& text)> censor) { mServices.censor = std::move(censor); }

private:
    class Client;

    void onBookChanged(const BookEvent& event);
    std::vector<std::shared_ptr<Client>> clients();

    Services mServices;
    std::vector<std::weak_ptr<Client>> mClients;
    std::uint32_t mLastSeed = 0;
    base::Subscription mBookChanges;
};

}  // namespace broker::vorn
