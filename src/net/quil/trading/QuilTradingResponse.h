// What a completed command or chart request got from the server.
#pragma once

#include "base/Object.h"
#include "model/commands/ITradingResponse.h"
#include "net/quil/trading/TradingResponse.h"

namespace net::quil {

class QuilTradingResponse final : public model::ITradingResponse {
public:
    // The server's answer, or the named values that were read from it.
    explicit QuilTradingResponse(std::shared_ptr<base::Object> answer) : mAnswer(std::move(answer)) {}

    // The text of a plain answer, else the answer itself.
    base::Value data() const override {
        const auto* response = plainAnswer();
        return response ? base::Value(response->text()) : base::Value(mAnswer);
    }
    std::string getParameter(std::string_view name) const {
        const auto* response = plainAnswer();
        return response ? response->getParameter(name).value_or("") : "";
    }

private:
    const TradingResponse* plainAnswer() const { return dynamic_cast<const TradingResponse*>(mAnswer.get()); }

    const std::shared_ptr<base::Object> mAnswer;
};

}  // namespace net::quil
