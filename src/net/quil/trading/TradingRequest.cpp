#include "net/quil/trading/TradingRequest.h"

#include "base/NumberText.h"
#include "net/quil/message/FieldGroupList.h"
#include "net/quil/message/FixDefs.h"
#include "net/quil/message/MessageUtils.h"
#include "net/quil/transport/IMessageTransport.h"

namespace net::quil {

std::optional<std::string> TradingRequest::getParameter(std::string_view name) const {
    const auto found = mParameters.find(name);
    return found == mParameters.end() ? std::nullopt : std::optional(found->second);
}

void TradingRequest::removeParameter(std::string_view name) {
    if (const auto found = mParameters.find(name); found != mParameters.end()) mParameters.erase(found);
}

const std::string& TradingRequest::takeRequestId(IMessageTransport& transport) {
    if (mRequestId.empty()) mRequestId = transport.createNextRequestId();
    return mRequestId;
}

MessageRef TradingRequest::toMessage(IMessageTransport& transport) {
    auto message = std::make_shared<Message>(FixDefs::MSGTYPE_BRIXAREQUEST);
    MessageUtils::setMessageHeader(*message, transport, takeRequestId(transport));
    message->setStringValue(FixDefs::FLDTAG_BRIXACOMMANDID, base::toText(mCommandId));

    auto parameters = std::make_shared<FieldGroupList>();
    for (const auto& [name, value] : mParameters) MessageUtils::putStringParam(*parameters, name, value);
    MessageUtils::putStringParam(*parameters, "QID", mRequestId);
    MessageUtils::putStringParam(*parameters, "QTXT", "WOLP");
    if (mParties) MessageUtils::putStringParam(*parameters, "Parties", mParties);
    message->setListValue(FixDefs::FLDTAG_BRIXANOPARAM, std::move(parameters));
    return message;
}

}  // namespace net::quil
