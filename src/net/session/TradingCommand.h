// A trading command as all protocol families use it: their factory makes it, and their session ends it once.
#pragma once

#include <memory>
#include <optional>
#include <utility>

#include "base/EventDispatcher.h"
#include "model/commands/ITradingCommand.h"

namespace net {

class TradingCommand : public model::ITradingCommand, public std::enable_shared_from_this<TradingCommand> {
public:
    TradingCommand(std::shared_ptr<model::ITradingRequest> request, model::CommandType type)
        : mRequest(std::move(request)), mType(type) {}

    model::CommandStatus status() const override { return mStatus; }
    model::CommandType type() const override { return mType; }
    std::optional<model::TradingError> error() const override { return mError; }
    std::shared_ptr<model::ITradingRequest> request() const override { return mRequest; }
    std::shared_ptr<model::ITradingResponse> response() const override { return mResponse; }
    [[nodiscard]] base::Subscription addStatusListener(model::CommandStatus status, StatusHandler handler) override;

    // Only the first of these calls has an effect: a late answer to a failed command changes nothing.
    void onCompleted(std::shared_ptr<model::ITradingResponse> response);
    void onFailed(model::TradingError error);

protected:
    virtual void onStatusChanged();

private:
    const std::shared_ptr<model::ITradingRequest> mRequest;
    const model::CommandType mType;
    model::CommandStatus mStatus = model::CommandStatus::PROCESSING;
    std::shared_ptr<model::ITradingResponse> mResponse;
    std::optional<model::TradingError> mError;
    base::EventDispatcher mListeners;
};

}  // namespace net
