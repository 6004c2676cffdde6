// The server's side of the quil protocol: takes batches of messages in the header of an HTTP request, and answers
// in the body. It knows who is logged in.
#pragma once

#include <functional>
#include <list>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <string_view>

#include "broker/Service.h"
#include "broker/quil/ChangeLog.h"
#include "broker/quil/Charts.h"
#include "broker/quil/Commands.h"
#include "broker/quil/Session.h"
#include "broker/quil/Tables.h"
#include "net/quil/message/Message.h"

namespace net::quil {
class FieldGroupList;
}

namespace broker {
class Faults;
}

namespace broker::quil {

class Server final : public Service {
public:
    // After so long a silence a client has to log in again.
    static constexpr std::chrono::minutes sessionTimeout{10};

    Server(base::Loop& loop, Commands::Desk desk, Users& users, Faults& faults);

    bool serves(std::string_view path) const override { return path.ends_with("/servlet/quil"); }
    void answer(const base::HttpRequest& request, Reply reply) override;

    bool isLoggedIn(std::string_view sessionId) const { return mSessions.contains(sessionId); }
    std::size_t sessions() const { return mSessions.size(); }
    // Ends all sessions; clients hear why with their next request: "ORA-20103: ..." the session has expired,
    // "ORA-20175: ..." the server shuts down, "ORA-20176: ..." please log in again.
    void endSessions(std::string_view reason);
    // Whether the answer to a login brings the tables that the client asks for with it. Old servers don't.
    void setSendsTablesWithLogin(bool sends) { mSendsTablesWithLogin = sends; }

private:
    using Message = net::quil::Message;
    using MessageRef = net::quil::MessageRef;

    struct Exchange;

    void respond(const std::shared_ptr<Exchange>& exchange);
    void later(std::chrono::milliseconds delay, std::function<void()> call);
    void handle(const Message& request, Exchange& exchange);
    void handleUserRequest(const Message& request, Exchange& exchange);
    void handleBatch(const Message& request, Exchange& exchange, const Session& session);
    void poll(const Message& request, Exchange& exchange, const Session& session);

    MessageRef logIn(const Message& request);
    std::optional<base::Error> refusesLogin(const Message& request, User* user, const TradingSession* session);
    void addTablesOfStart(const Message& request, net::quil::FieldGroupList& params, const Session& session);
    MessageRef listSessions(const Message& request);
    Session* sessionOf(const Message& request);

    std::string offerLines(std::string_view wanted, std::uint64_t heard, bool depth, const Session& session) const;
    std::string quoteBytes(std::string_view wanted, const Session& session) const;
    void onBook(const BookEvent& event);

    base::Loop& mLoop;
    Market& mMarket;
    Book& mBook;
    Users& mUsers;
    Faults& mFaults;
    ChangeLog mChanges, mMails;
    Tables mTables;
    Commands mCommands;
    Charts mCharts;
    std::map<std::string, Session, std::less<>> mSessions;
    std::map<std::string, std::string, std::less<>> mEnded;  // why, by id
    int mLastSession = 0;
    bool mSendsTablesWithLogin = true;
    std::list<base::Subscription> mWaiting;  // answers that come later
    base::Subscription mBookChanges;
};

}  // namespace broker::quil
