/*
 * Turns the server's user response into a list of trading sessions or a LoginAnswer, or into an
 * error. Each entry point first asks refusalIn whether the answer is usable, then splits the
 * status text into lines, and last takes further details from the repeated groups. No state is
 * kept between calls. Lines and fields are views into the answer's text, so they are copied into
 * strings before a result is returned.
 */
#include "net/quil/transport/UserAnswers.h"

#include <algorithm>
#include <string_view>

#include "base/AsciiCase.h"
#include "base/NumberText.h"
#include "net/quil/message/FieldGroupList.h"
#include "net/quil/message/FixDefs.h"
#include "net/session/ParamUtils.h"

namespace net::quil {
namespace {

constexpr std::string_view extraPrefix = "EXTRA.";

// Empty pieces are kept: "A;;B" gives "A", "" and "B". The result has at least one piece even for
// empty text, so callers may use index 0 unchecked.
std::vector<std::string_view> piecesOf(std::string_view text, char separator) {
    std::vector<std::string_view> pieces;
    while (true) {
        const auto end = text.find(separator);
        pieces.push_back(text.substr(0, end));
        if (end == text.npos) return pieces;
        text.remove_prefix(end + 1);
    }
}

std::optional<base::Error> refusalIn(const MessageRef& answer) {
    if (!answer) return base::Error{0, "Empty response"};
    if (answer->msgType() != FixDefs::MSGTYPE_USERRESPONSE) return base::Error{0, "Invalid response"};
    if (answer->getIntValue(FixDefs::FLDTAG_USERSTATUS) == FixDefs::USERSTATUS_LOGGEDIN) return std::nullopt;
    return base::Error{0, answer->getStringValue(FixDefs::FLDTAG_USERSTATUSTEXT).value_or("Unknown user")};
}

std::vector<std::string_view> linesOf(const MessageRef& answer) {
    const auto text = answer->text(FixDefs::FLDTAG_USERSTATUSTEXT);
    // Without this case an empty text would count as one empty line.
    return text.empty() ? std::vector<std::string_view>() : piecesOf(text, '\n');
}

// "SUBID;ID;NAME;DESCRIPTION"
TradingSessionDesc readSession(std::string_view line) {
    auto fields = piecesOf(line, ';');
    // Pads a short line and cuts a long one, so the four indexes below exist. "A;B" gives subId
    // "A", id "B" and an empty name and description.
    fields.resize(4);
    TradingSessionDesc session;
    session.subId = fields[0];
    session.id = fields[1];
    session.name = fields[2];
    session.description = fields[3];
    return session;
}

void readSessionParameters(const FieldGroup& group, std::vector<TradingSessionDesc>& sessions) {
    const auto session =
        std::ranges::find(sessions, group.text(FixDefs::FLDTAG_TRADINGSESSIONSUBID), &TradingSessionDesc::subId);
    // Groups only add to sessions that the lines have named; one with an unknown sub id is
    // dropped.
    if (session == sessions.end()) return;
    session->params = ParamUtils::parseParams(group.text(FixDefs::FLDTAG_BRIXAPARAMVALUE));
    const auto pin = session->params.find("PIN_REQUIRED");
    // The same value is stored under both names and replaces a "PinCode" that was already there.
    if (pin != session->params.end()) session->params.insert_or_assign("PinCode", pin->second);
}

// "SESSIONID;USERKIND;USERID"
void readIds(std::string_view line, LoginAnswer& login) {
    // Fields that are left out stay unset rather than 0: "S1;22" sets the session id and user kind
    // 22 but no user id.
    const auto fields = piecesOf(line, ';');
    login.sessionId = fields[0];
    if (fields.size() > 1) login.userKind = base::lenientInt(fields[1]);
    if (fields.size() > 2) login.userId = base::lenientInt(fields[2]);
}

// Ignores a group that lacks its name or its value. Only the first name is compared without regard
// to case. A parameter "EXTRA.7" is stored in extra under "7", and a repeated name replaces the
// earlier value.
void readLoginParameter(const FieldGroup& group, LoginAnswer& login) {
    const auto name = group.getStringValue(FixDefs::FLDTAG_BRIXAPARAMNAME);
    const auto value = group.getStringValue(FixDefs::FLDTAG_BRIXAPARAMVALUE);
    if (!name || !value) return;
    if (base::toLower(*name) == "quil")
        login.serverVersion = *value;
    else if (*name == "force-messages-delay")
        login.forceDelay = base::lenientInt(*value);
    else if (name->starts_with(extraPrefix))
        login.extra.insert_or_assign(name->substr(extraPrefix.size()), *value);
}

LoginAnswer readAccepted(const MessageRef& answer, const std::vector<std::string_view>& lines) {
    LoginAnswer login;
    // The first line is not used. The size check matters for attaches, whose text may have fewer
    // than two lines.
    if (lines.size() > 1) readIds(lines[1], login);
    if (const auto parameters = answer->getListValue(FixDefs::FLDTAG_BRIXANOPARAM)) {
        for (const auto& group : parameters->groups()) readLoginParameter(*group, login);
    }
    return login;
}

}  // namespace

base::Result<std::vector<TradingSessionDesc>> readSessionListAnswer(const MessageRef& answer) {
    if (auto error = refusalIn(answer)) return *error;
    std::vector<TradingSessionDesc> sessions;
    for (const auto line : linesOf(answer)) {
        // Blank lines and a lone "0" describe no session.
        if (!line.empty() && line != "0") sessions.push_back(readSession(line));
    }
    if (const auto groups = answer->getListValue(FixDefs::FLDTAG_NOTRADINGSESSIONS)) {
        for (const auto& group : groups->groups()) readSessionParameters(*group, sessions);
    }
    return sessions;
}

base::Result<LoginAnswer> readLoginAnswer(const MessageRef& answer) {
    if (auto error = refusalIn(answer)) return *error;
    const auto lines = linesOf(answer);
    // A login must bring the line with the ids, while readAttachAnswer accepts an answer without
    // it.
    if (lines.size() < 2) return base::Error{0, "Unexpected format of login response"};
    return readAccepted(answer, lines);
}

base::Result<LoginAnswer> readAttachAnswer(const MessageRef& answer) {
    if (auto error = refusalIn(answer)) return *error;
    return readAccepted(answer, linesOf(answer));
}

}  // namespace net::quil
