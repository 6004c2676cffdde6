#include "net/quil/message/MessageUtils.h"

#include "net/quil/message/FieldGroupList.h"
#include "net/quil/message/FixDefs.h"
#include "net/quil/message/ISessionIds.h"
#include "net/quil/message/Message.h"

namespace net::quil {
namespace {

FieldGroup& namedParam(FieldGroupList& list, std::string_view name) {
    auto group = std::make_shared<FieldGroup>();
    group->setStringValue(FixDefs::FLDTAG_BRIXAPARAMNAME, std::string(name));
    list.put(group);
    return *group;
}

}  // namespace

void MessageUtils::putStringParam(FieldGroupList& list, std::string_view name, std::optional<std::string> value) {
    namedParam(list, name).setStringValue(FixDefs::FLDTAG_BRIXAPARAMVALUE, std::move(value));
}

void MessageUtils::putIntParam(FieldGroupList& list, std::string_view name, std::int32_t value) {
    namedParam(list, name).setIntValue(FixDefs::FLDTAG_BRIXAPARAMVALUE, value);
}

void MessageUtils::putLongParam(FieldGroupList& list, std::string_view name, double value) {
    namedParam(list, name).setLongValue(FixDefs::FLDTAG_BRIXAPARAMVALUE, value);
}

void MessageUtils::setMessageHeader(Message& message, const ISessionIds& session,
                                    const std::optional<std::string>& requestId) {
    message.setSessionId(session.sessionId());
    message.setStringValue(FixDefs::FLDTAG_TRADINGSESSIONID, session.tradingSessionId());
    message.setStringValue(FixDefs::FLDTAG_TRADINGSESSIONSUBID, session.tradingSessionSubId());
    if (requestId) message.setStringValue(FixDefs::FLDTAG_TESTREQID, requestId);
}

}  // namespace net::quil
