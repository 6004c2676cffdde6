#include "net/quil/trading/TradingRequest.h"

#include <algorithm>
#include <array>
#include <cmath>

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

bool TradingRequest::hasNonFiniteRate() const {
    static constexpr std::array names{"Rate",
                                      "Rate2",
                                      "RATE3",
                                      "RateS",
                                      "RateL",
                                      "PRICE_OFFSET_PIPS",
                                      "PRICE_OFFSET_PIPS_S",
                                      "PRICE_OFFSET_PIPS_L"};
    return std::ranges::any_of(names, [this](const char* name) {
        const auto text = getParameter(name).value_or("");
        return !text.empty() && !std::isfinite(base::toNumber(text));
    });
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
