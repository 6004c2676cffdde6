#include "broker/vorn/Sessions.h"

#include <cstdint>
#include <optional>

#include "base/Digests.h"
#include "base/NumberText.h"

namespace broker::vorn {

base::Result<User*> Sessions::authenticate(const Login& login) {
    if (auto refusal = mFaults.takeRefusal()) return *refusal;
    auto* user = mUsers.find(login.name);
    if (!user || login.passwordDigest != base::toHex(base::md2(user->password)))
        return base::Error{20101, "Wrong username or password"};
    return user;
}

base::Result<Session*> Sessions::open(const Login& login, const TradingSession* system) {
    const auto user = authenticate(login);
    if (!user) return user.error();
    if (!system) return base::Error{20102, "There is no such trading session."};
    if (auto refusal = system->pin ? Users::checkPin(**user, login.pinDigest) : std::nullopt) return *refusal;

    const auto id =
        "V" + base::toText(++mLastSession) + "x" + base::toText(static_cast<std::int64_t>(mLoop.random() * 1e12));
    return &(mSessions[id] = {id, *user, system, mLoop.now()});
}

Session* Sessions::hear(std::string_view id) {
    closeExpired();
    const auto found = mSessions.find(id);
    if (found == mSessions.end()) return nullptr;
    found->second.heard = mLoop.now();
    return &found->second;
}

void Sessions::record(const std::string& login, const Change& change) {
    closeExpired();
    // Only the newest update of a record is kept: a trailing stop would fill the list alone.
    const auto isOutdated = [&](const Change& old) {
        return old.kind == BookChange::update && old.table == change.table && old.id == change.id;
    };
    for (auto& [id, session] : mSessions) {
        if (session.user->login != login) continue;
        std::erase_if(session.changes, isOutdated);
        session.changes.push_back(change);
    }
}

void Sessions::closeExpired() {
    std::erase_if(mSessions, [this](auto& entry) { return mLoop.now() - entry.second.heard > timeout; });
}

}  // namespace broker::vorn
