// The refusal of a request, by the server or, where no answer can come any more, by the client itself.
#pragma once

#include "model/commands/TradingError.h"
#include "net/quil/trading/InputObject.h"

namespace net::quil {

class TradingErrorResponse : public InputObject {
public:
    explicit TradingErrorResponse(const FieldGroup& message);

    const model::TradingError& error() const { return mError; }  // its message is for the trader

protected:
    TradingErrorResponse(std::string requestId, model::TradingError error)
        : InputObject(InputObjectType::ErrorResponse, std::move(requestId)), mError(std::move(error)) {}

private:
    const model::TradingError mError;
};

}  // namespace net::quil
