#include "net/quil/trading/TradingResponse.h"

#include "net/quil/message/FieldGroupList.h"
#include "net/quil/message/FixDefs.h"

namespace net::quil {

TradingResponse::TradingResponse(const FieldGroup& message)
    : InputObject(InputObjectType::Response, std::string(message.text(FixDefs::FLDTAG_TESTREQID))) {
    const auto parameters = message.getListValue(FixDefs::FLDTAG_BRIXANOPARAM);
    if (!parameters) return;
    for (const auto& group : parameters->groups()) {
        const auto name = group->getStringValue(FixDefs::FLDTAG_BRIXAPARAMNAME);
        auto value = group->getStringValue(FixDefs::FLDTAG_BRIXAPARAMVALUE);
        if (!name || !value) continue;
        (*name == "DAS" ? mText : mParameters[*name]) = std::move(*value);
    }
}

std::optional<std::string> TradingResponse::getParameter(std::string_view name) const {
    const auto found = mParameters.find(name);
    return found == mParameters.end() ? std::nullopt : std::optional(found->second);
}

}  // namespace net::quil
