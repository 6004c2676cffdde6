/*
 * Answers the requests that deal with logins and keeps the sessions that later requests rely on.
 * `answer` picks the action by request type; a login passes `refuses` before a session is stored,
 * and its answer may then carry tables. Other requests reach their session through `sessionOf`,
 * which also renews it, and when that gives null the caller sends `refusal`. Two maps share the
 * ids: `mSessions` holds the live ones, and `endAll` moves them to `mEnded` with the reason.
 */
#include "broker/quil/Logins.h"

#include <algorithm>
#include <utility>

#include "base/Base64.h"
#include "base/Digests.h"
#include "base/NumberText.h"
#include "broker/Faults.h"
#include "broker/ServerTerms.h"
#include "broker/TradingSessions.h"
#include "broker/Users.h"
#include "broker/quil/Answers.h"
#include "net/quil/message/FieldGroupList.h"
#include "net/quil/message/FixDefs.h"
#include "net/quil/message/MessageUtils.h"

namespace broker::quil {

namespace {

using net::quil::FixDefs;
using net::quil::MessageRef;

constexpr std::string_view serverVersion = "2.10";
constexpr std::string_view expiredText = "ORA-20103: The session has expired.";
const base::Error wrongLogin{20101, "Wrong username or password"};

// The digest may have two forms: SHA-1 of the password in hex, or SHA-1 of the password followed
// by the decoded salt bytes, in Base64. A salt that does not decode leaves just the first form.
bool knowsPassword(const User& user, std::string_view salt, std::string_view digest) {
    if (digest == base::toHex(base::sha1(user.password))) return true;
    const auto grains = base::fromBase64(salt).value_or("");
    return !grains.empty() && digest == base::toBase64(base::sha1(user.password + grains));
}

}  // namespace

MessageRef Logins::answer(const net::quil::Message& request, std::uint64_t lastChange, bool atTerminal) {
    switch (request.getIntValue(FixDefs::FLDTAG_USERREQUESTTYPE)) {
        case FixDefs::USERREQUESTTYPE_LOGONUSER:
            return logIn(request, lastChange);
        case FixDefs::USERREQUESTTYPE_LISTOFSESSIONS:
            return listSessions(request);
        case FixDefs::USERREQUESTTYPE_LOGOFFUSER:
            // Erasing an unknown id does nothing, so a repeated log-off gets the same answer. The
            // id does not go to `mEnded`, so a later request with it hears that the session has
            // expired.
            if (!atTerminal) mSessions.erase(std::string(request.text(net::quil::Message::TAG_SID)));
            return userAnswer(request, FixDefs::USERSTATUS_NOTLOGGEDIN, "Good-bye");
        case FixDefs::USERREQUESTTYPE_ATTACHSESSION: {
            // Attaching makes no new session: the channel gets the id of the existing one back.
            // Neither its age nor `heard` is touched here; that happens in `sessionOf`.
            const auto session = mSessions.find(request.text(FixDefs::FLDTAG_BRIXAATTACHSESSION_SID));
            if (session == mSessions.end())
                return userAnswer(request, FixDefs::USERSTATUS_NOTLOGGEDIN, expiredText);
            return userAnswer(request, FixDefs::USERSTATUS_LOGGEDIN, "0\n" + session->first);
        }
        default:
            return userAnswer(request, FixDefs::USERSTATUS_NOTLOGGEDIN, "Unknown request");
    }
}

MessageRef Logins::logIn(const net::quil::Message& request, std::uint64_t lastChange) {
    const auto token = request.text(FixDefs::FLDTAG_OPENTOKEN);
    // A token takes the place of the user name. Both lookups may give null, which `refuses` has to
    // catch before anything below uses the user.
    const auto user =
        token.empty() ? mUsers.find(request.text(FixDefs::FLDTAG_USERNAME)) : mUsers.findByToken(token);
    const auto chosen = findTradingSession(request.text(FixDefs::FLDTAG_TRADINGSESSIONID),
                                           request.text(FixDefs::FLDTAG_TRADINGSESSIONSUBID));
    if (const auto refused = refuses(request, user, chosen))
        return userAnswer(request, FixDefs::USERSTATUS_NOTLOGGEDIN, databaseText(*refused));

    // The counter keeps ids distinct and the random part makes them hard to foresee. If the third
    // login draws 0.5, its id is Q3x500000000000.
    const auto chance = static_cast<std::int64_t>(mLoop.random() * 1e12);
    const auto id = "Q" + base::toText(++mLastSession) + "x" + base::toText(chance);
    // A map's elements stay where they are, so the reference remains good while the tables are
    // made. `lastChange` becomes the place from which the first poll reads changes.
    const Session& session = mSessions[id] = {id, user, chosen, lastChange, mLoop.now()};
    const auto kind = base::toText(static_cast<int>(user->kind));
    auto answer =
        userAnswer(request, FixDefs::USERSTATUS_LOGGEDIN, "0\n" + id + ";" + kind + ";" + base::toText(user->id));
    addTables(request, *answer, session);
    return answer;
}

// The order decides which error a client sees: a refusal from `mFaults` first, then an unknown
// user or trading session, the password, the trading session's own error and last the PIN. Nothing
// means that the login may go on.
std::optional<base::Error> Logins::refuses(const net::quil::Message& request, User* user,
                                           const TradingSession* session) {
    if (auto refusal = mFaults.takeRefusal()) return refusal;
    // The same error as for a wrong password, so the answer does not tell which part was wrong.
    if (!user || !session) return wrongLogin;
    // An open token was checked when its user was found.
    if (request.text(FixDefs::FLDTAG_OPENTOKEN).empty() &&
        !knowsPassword(*user, session->salt, request.text(FixDefs::FLDTAG_PASSWORD)))
        return wrongLogin;
    if (session->errorCode != 0) return base::Error{20102, std::string(session->errorMessage)};
    if (!session->pin) return std::nullopt;
    return Users::checkPin(*user, textOf(paramsOf(request), "aPIN"));
}

// A client may ask for the answers of some commands along with that of its login.
void Logins::addTables(const net::quil::Message& request, net::quil::Message& answer,
                       const Session& session) const {
    auto tables = std::make_shared<net::quil::FieldGroupList>();
    // The version goes out even if no tables were asked for or `mBringsTables` is off.
    net::quil::MessageUtils::putStringParam(*tables, "quil", std::string(serverVersion));
    const auto params = paramsOf(request);
    auto wanted = textOf(params, "EXTRA");
    if (wanted.empty()) wanted = request.text(FixDefs::FLDTAG_EXTRACMD);
    // Takes one command number off the front per round. From "4,17" the first round removes two
    // characters and leaves "17"; the last item has no comma, so the cut is limited to what is
    // left.
    while (mBringsTables && !wanted.empty()) {
        const auto command = wanted.substr(0, wanted.find(','));
        // A command without a table is left out and the login still succeeds.
        if (auto text = mTable(base::lenientInt(command), session))
            net::quil::MessageUtils::putStringParam(*tables, "EXTRA." + std::string(command), std::move(*text));
        wanted.remove_prefix(std::min(command.size() + 1, wanted.size()));
    }
    answer.setListValue(FixDefs::FLDTAG_BRIXANOPARAM, std::move(tables));
}

MessageRef Logins::listSessions(const net::quil::Message& request) const {
    const auto user = mUsers.find(request.text(FixDefs::FLDTAG_USERNAME));
    if (!user || !knowsPassword(*user, "", request.text(FixDefs::FLDTAG_PASSWORD)))
        return userAnswer(request, FixDefs::USERSTATUS_NOTLOGGEDIN, databaseText(wrongLogin));
    // The sessions are written twice: as text lines of subId, id, name and description, and as
    // field groups that also tell whether a PIN is needed.
    std::string lines = "0\n";
    auto groups = std::make_shared<net::quil::FieldGroupList>();
    for (auto& session : tradingSessions()) {
        for (const auto part : {session.subId, session.id, session.name}) lines.append(part).append(";");
        lines.append(session.description).append("\n");
        auto group = std::make_shared<net::quil::FieldGroup>();
        group->setStringValue(FixDefs::FLDTAG_TRADINGSESSIONSUBID, std::string(session.subId));
        group->setStringValue(FixDefs::FLDTAG_BRIXAPARAMVALUE, session.pin ? "PIN_REQUIRED=Y" : "PIN_REQUIRED=N");
        groups->put(std::move(group));
        // Other users see the first trading session alone.
        if (!user->offeredAll) break;
    }
    auto answer = userAnswer(request, FixDefs::USERSTATUS_LOGGEDIN, lines);
    answer->setListValue(FixDefs::FLDTAG_NOTRADINGSESSIONS, std::move(groups));
    return answer;
}

Session* Logins::sessionOf(const net::quil::Message& request) {
    const auto found = mSessions.find(request.text(net::quil::Message::TAG_SID));
    if (found == mSessions.end()) return nullptr;
    // Silence is checked when the next request comes, not by a timer, so a silent session still
    // counts in `size` until then. Exactly ten minutes is still in time.
    if (mLoop.now() - found->second.heard > sessionTimeout) {
        mSessions.erase(found);
        return nullptr;
    }
    found->second.heard = mLoop.now();
    return &found->second;
}

// Ids that `endAll` ended get its reason; unknown, timed-out and logged-off ones get the text for
// expired sessions.
MessageRef Logins::refusal(const net::quil::Message& request) const {
    const auto ended = mEnded.find(request.text(net::quil::Message::TAG_SID));
    return userAnswer(request, FixDefs::USERSTATUS_USERNOTRECOGNISED,
                      ended == mEnded.end() ? expiredText : std::string_view(ended->second));
}

void Logins::endAll(std::string_view reason) {
    // The exchange empties `mSessions` before the loop, which then walks the old map.
    for (auto& [id, session] : std::exchange(mSessions, {})) mEnded[id] = reason;
}

}  // namespace broker::quil
