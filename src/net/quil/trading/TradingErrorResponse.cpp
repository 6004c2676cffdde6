#include "net/quil/trading/TradingErrorResponse.h"

#include "net/quil/message/FieldGroup.h"
#include "net/quil/message/FixDefs.h"
#include "net/session/DatabaseException.h"

namespace net::quil {

namespace {

std::string_view refusalDetails(const FieldGroup& message) {
    const auto details = message.text(FixDefs::FLDTAG_BRIXAERRORDETAILS);
    return details.empty() ? message.text(FixDefs::FLDTAG_TEXT) : details;
}

}  // namespace

TradingErrorResponse::TradingErrorResponse(const FieldGroup& message)
    : TradingErrorResponse(std::string(message.text(FixDefs::FLDTAG_TESTREQID)),
                           DatabaseException::fromText(refusalDetails(message)).message()) {}

}  // namespace net::quil
