// Who is logged in over vorn and vorn2. A session outlives its connection for some minutes, and keeps the changes
// of its tables so that they can be sent again after a relogin.
#pragma once

#include <chrono>
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "broker/Faults.h"
#include "broker/TradingSessions.h"
#include "broker/vorn/Rows.h"

namespace broker::vorn {

struct Session {
    std::string id;
    User* user;
    const TradingSession* system;
    base::Loop::Milliseconds heard;
    std::vector<Change> changes;  // since the login
};

class Sessions {
public:
    static constexpr std::chrono::minutes timeout{5};

    struct Login {
        std::string name, passwordDigest, pinDigest;
    };

    Sessions(base::Loop& loop, Users& users, Faults& faults) : mLoop(loop), mUsers(users), mFaults(faults) {}

    base::Result<User*> authenticate(const Login& login);
    base::Result<Session*> open(const Login& login, const TradingSession* system);
    Session* hear(std::string_view id);  // null if it has ended or expired
    void close(const std::string& id) { mSessions.erase(id); }
    void closeAll() { mSessions.clear(); }

    bool contains(std::string_view id) const { return mSessions.contains(id); }
    const User* userOf(std::string_view id) const {
        const auto found = mSessions.find(id);
        return found == mSessions.end() ? nullptr : found->second.user;
    }
    std::size_t size() const { return mSessions.size(); }
    void record(const std::string& login, const Change& change);

private:
    void closeExpired();

    base::Loop& mLoop;
    Users& mUsers;
    Faults& mFaults;
    std::map<std::string, Session, std::less<>> mSessions;
    int mLastSession = 0;
};

}  // namespace broker::vorn
