// The refusal of a request, by the server or, where no answer can come any more, by the client itself.
#pragma once

#include "net/quil/trading/InputObject.h"

namespace net::quil {

class TradingErrorResponse : public InputObject {
public:
    explicit TradingErrorResponse(const FieldGroup& message);

    const std::string& message() const { return mMessage; }  // for the trader

protected:
    TradingErrorResponse(std::string requestId, std::string message)
        : InputObject(InputObjectType::ErrorResponse, std::move(requestId)), mMessage(std::move(message)) {}

private:
    const std::string mMessage;
};

}  // namespace net::quil
