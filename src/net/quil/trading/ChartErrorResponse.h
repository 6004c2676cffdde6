// The refusal of a chart request.
#pragma once

#include "net/quil/message/FieldGroup.h"
#include "net/quil/message/FixDefs.h"
#include "net/quil/trading/TradingErrorResponse.h"

namespace net::quil {

// Carries copies of the request id and the text out of the message; the error's first member is a
// fixed 0, as none is read.
class ChartErrorResponse final : public TradingErrorResponse {
public:
    explicit ChartErrorResponse(const FieldGroup& message)
        : TradingErrorResponse(std::string(message.text(FixDefs::FLDTAG_MDREQID)),
                               {0, std::string(message.text(FixDefs::FLDTAG_TEXT))}) {}
};

}  // namespace net::quil
