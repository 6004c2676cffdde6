// Receives the result of a request that is not a trading command.
#pragma once

#include <memory>

#include "model/commands/ITradingRequest.h"
#include "model/commands/ITradingResponse.h"
#include "model/commands/TradingError.h"

namespace net {

class IRequestSender {
public:
    virtual ~IRequestSender() = default;

    virtual void onRequestCompleted(const std::shared_ptr<model::ITradingRequest>& request,
                                    const std::shared_ptr<model::ITradingResponse>& response) = 0;
    virtual void onRequestFailed(const std::shared_ptr<model::ITradingRequest>& request,
                                 const model::TradingError& error) = 0;
};

}  // namespace net
