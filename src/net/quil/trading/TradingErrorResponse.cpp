#include "net/quil/trading/TradingErrorResponse.h"

#include "net/quil/message/FieldGroup.h"
#include "net/quil/message/FixDefs.h"
#include "net/session/DatabaseException.h"
#include "net/session/Failures.h"

namespace net::quil {

namespace {

model::TradingError readError(const FieldGroup& message) {
    auto details = message.text(FixDefs::FLDTAG_BRIXAERRORDETAILS);
    if (details.empty()) details = message.text(FixDefs::FLDTAG_TEXT);
    if (details.empty() && message.getIntValue(FixDefs::FLDTAG_BRIXAREQUESTREJECT) == FixDefs::REJECT_NOT_SENT)
        return notSent();
    auto error = DatabaseException::fromText(details).commandError();
    error.code = 0;
    return error;
}

}  // namespace

TradingErrorResponse::TradingErrorResponse(const FieldGroup& message)
    : TradingErrorResponse(std::string(message.text(FixDefs::FLDTAG_TESTREQID)), readError(message)) {}

}  // namespace net::quil
