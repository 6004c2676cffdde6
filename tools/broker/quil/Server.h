// The server's side of the quil protocol: takes batches of messages and answers each, at once as a rule.
#pragma once

#include <functional>
#include <list>
#include <memory>
#include <string_view>

#include "broker/Service.h"
#include "broker/quil/Charts.h"
#include "broker/quil/Commands.h"
#include "broker/quil/Logins.h"
#include "broker/quil/Polls.h"
#include "broker/quil/Tables.h"
#include "net/quil/message/Message.h"

namespace broker::quil {

class Server final : public Service {
public:
    Server(Desk desk, Users& users, Faults& faults);

    bool serves(std::string_view path) const override { return path.ends_with("/servlet/quil"); }
    void answer(const base::HttpRequest& request, Reply reply) override;

    bool isLoggedIn(std::string_view sessionId) const { return mLogins.contains(sessionId); }
    const User* userOf(std::string_view sessionId) const { return mLogins.userOf(sessionId); }
    std::size_t sessions() const { return mLogins.size(); }
    // Ends all sessions. Clients get the reason with their next request: "ORA-20103: ..." the session has expired,
    // "ORA-20175: ..." the server is shutting down, "ORA-20176: ..." please log in again.
    void endSessions(std::string_view reason) { mLogins.endAll(reason); }
    // Whether the answer to a login brings the tables that the client asks for with it. Old servers don't.
    void setSendsTablesWithLogin(bool sends) { mLogins.setBringsTables(sends); }
    Tables& tables() { return mTables; }

private:
    struct Exchange;

    void respond(const std::shared_ptr<Exchange>& exchange);
    void later(std::chrono::milliseconds delay, std::function<void()> call);
    void handle(const net::quil::Message& request, Exchange& exchange);
    void handlePoll(const net::quil::Message& request, Exchange& exchange, const Session& session);
    void handleBatch(const net::quil::Message& request, Exchange& exchange, const Session& session);

    base::Loop& mLoop;
    Faults& mFaults;
    Tables mTables;
    Polls mPolls;
    Commands mCommands;
    Charts mCharts;
    Logins mLogins;
    std::list<base::Subscription> mLater;
};

}  // namespace broker::quil
