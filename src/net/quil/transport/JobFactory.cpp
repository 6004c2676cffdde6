#include "net/quil/transport/JobFactory.h"

#include "base/Base64.h"
#include "base/Digests.h"
#include "model/commands/Parties.h"
#include "net/quil/message/FieldGroupList.h"
#include "net/quil/message/FixDefs.h"
#include "net/quil/message/MessageUtils.h"
#include "net/quil/transport/JobDasCommand.h"
#include "net/quil/transport/JobDasRequest.h"
#include "net/quil/transport/TransportSession.h"
#include "net/session/ParamUtils.h"

namespace net::quil {
namespace {

constexpr auto logoutTimeout = base::Loop::Milliseconds(3000);

MessageRef userRequest(IJobSession& session, int type) {
    auto message = std::make_shared<Message>(FixDefs::MSGTYPE_USERREQUEST);
    const auto id = session.createNextRequestId();
    message->setStringValue(FixDefs::FLDTAG_USERREQUESTID, id);
    message->setStringValue(FixDefs::FLDTAG_TESTREQID, id);
    message->setIntValue(FixDefs::FLDTAG_USERREQUESTTYPE, type);
    return message;
}

// The servers want the digest, in a form that depends on whether they gave a salt.
std::optional<std::string> passwordDigest(const std::string& password, const std::string& salt) {
    if (salt.empty()) return base::toHex(base::sha1(password));
    const auto bytes = base::fromBase64(salt);
    if (!bytes) return std::nullopt;
    return base::toBase64(base::sha1(password + *bytes));
}

std::shared_ptr<FieldGroupList> startParameters(const std::string& clientAddress, const std::string& parameters,
                                                const std::string& pin) {
    auto list = std::make_shared<FieldGroupList>();
    const auto& parties = model::Parties::instance();
    MessageUtils::putStringParam(*list, "aClientTransport", "C04.00.11052004");
    MessageUtils::putStringParam(*list, "aRemoteAddress", clientAddress + ";localhost;127.0.0.1");
    MessageUtils::putStringParam(*list, "aRemoteAppName", parties.operatingSystem);
    MessageUtils::putStringParam(*list, "aRemoteAppCode", parties.applicationName);
    MessageUtils::putLongParam(*list, "MessageFlags", 0);
    for (const auto& [name, value] : ParamUtils::parseParams(parameters)) {
        MessageUtils::putStringParam(*list, name, value);
    }
    if (!pin.empty()) MessageUtils::putStringParam(*list, "aPIN", base::toBase64(base::md5(pin)));
    return list;
}

}  // namespace

JobFactory::RequestRef JobFactory::getSessionList(IJobSession& session, const std::string& user,
                                                  const std::string& password, Milliseconds timeout) {
    auto message = userRequest(session, FixDefs::USERREQUESTTYPE_LISTOFSESSIONS);
    message->setStringValue(FixDefs::FLDTAG_USERNAME, user);
    message->setStringValue(FixDefs::FLDTAG_PASSWORD, passwordDigest(password, {}));
    return std::make_shared<JobDasRequest>(session, std::move(message), timeout);
}

base::Result<JobFactory::RequestRef> JobFactory::login(IJobSession& session, const LoginRequest& request,
                                                       Milliseconds timeout) {
    auto digest = passwordDigest(request.password, request.salt);
    if (!digest) return base::Error{0, "The salt of this trading session can't be read"};

    auto message = userRequest(session, FixDefs::USERREQUESTTYPE_LOGONUSER);
    message->setStringValue(FixDefs::FLDTAG_USERNAME, request.user);
    message->setStringValue(FixDefs::FLDTAG_PASSWORD, std::move(digest));
    message->setListValue(FixDefs::FLDTAG_BRIXANOPARAM,
                          startParameters(request.clientAddress, request.parameters, request.pin));
    message->setStringValue(FixDefs::FLDTAG_EXTRACMD, "3,5,9,23,138");  // answered within the login's answer
    if (!request.openToken.empty()) message->setStringValue(FixDefs::FLDTAG_OPENTOKEN, request.openToken);
    return std::make_shared<JobDasRequest>(session, std::move(message), timeout);
}

JobFactory::RequestRef JobFactory::attach(IJobSession& session, const AttachRequest& request,
                                          Milliseconds timeout) {
    auto message = userRequest(session, FixDefs::USERREQUESTTYPE_ATTACHSESSION);
    message->setStringValue(FixDefs::FLDTAG_BRIXAATTACHSESSION_SID, request.sessionId);
    message->setStringValue(FixDefs::FLDTAG_TRADINGSESSIONID, request.tradingSessionId);
    message->setStringValue(FixDefs::FLDTAG_TRADINGSESSIONSUBID, request.tradingSessionSubId);
    message->setListValue(FixDefs::FLDTAG_BRIXANOPARAM, startParameters(request.clientAddress, {}, {}));
    return std::make_shared<JobDasRequest>(session, std::move(message), timeout);
}

std::shared_ptr<Job> JobFactory::logout(IJobSession& session) {
    return std::make_shared<JobDasCommand>(session, userRequest(session, FixDefs::USERREQUESTTYPE_LOGOFFUSER),
                                           RequestKind::other, logoutTimeout);
}

}  // namespace net::quil
