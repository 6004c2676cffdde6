// The logins of the quil server: lists the trading sessions, checks passwords and PINs, and tracks who is logged
// in.
#pragma once

#include <chrono>
#include <functional>
#include <map>
#include <optional>
#include <string>
#include <string_view>

#include "base/Loop.h"
#include "base/Result.h"
#include "broker/quil/Session.h"
#include "net/quil/message/Message.h"

namespace broker {
class Faults;
class Users;
}  // namespace broker

namespace broker::quil {

class Logins {
public:
    // After so long a silence a client has to log in again.
    static constexpr std::chrono::minutes sessionTimeout{10};

    // The text of a command's answer for a session that begins, if it is one that the login may bring along.
    using Table = std::function<std::optional<std::string>(int command, const Session& session)>;

    Logins(base::Loop& loop, Users& users, Faults& faults, Table table)
        : mLoop(loop), mUsers(users), mFaults(faults), mTable(std::move(table)) {}

    // Log in, list the trading sessions, attach another channel, log off. A terminal's channel only leaves: the
    // session stays with the one that logged in.
    net::quil::MessageRef answer(const net::quil::Message& request, std::uint64_t lastChange, bool atTerminal);

    // Null if the request has no valid session; `refusal` is the answer then.
    Session* sessionOf(const net::quil::Message& request);
    net::quil::MessageRef refusal(const net::quil::Message& request) const;

    bool contains(std::string_view sessionId) const { return mSessions.contains(sessionId); }
    const User* userOf(std::string_view id) const {
        const auto found = mSessions.find(id);
        return found == mSessions.end() ? nullptr : found->second.user;
    }
    std::size_t size() const { return mSessions.size(); }
    void endAll(std::string_view reason);
    void setBringsTables(bool brings) { mBringsTables = brings; }

private:
    net::quil::MessageRef logIn(const net::quil::Message& request, std::uint64_t lastChange);
    net::quil::MessageRef listSessions(const net::quil::Message& request) const;
    std::optional<base::Error> refuses(const net::quil::Message& request, User* user,
                                       const TradingSession* session);
    void addTables(const net::quil::Message& request, net::quil::Message& answer, const Session& session) const;

    base::Loop& mLoop;
    Users& mUsers;
    Faults& mFaults;
    Table mTable;
    std::map<std::string, Session, std::less<>> mSessions;
    std::map<std::string, std::string, std::less<>> mEnded;  // why, by id
    int mLastSession = 0;
    bool mBringsTables = true;
};

}  // namespace broker::quil
