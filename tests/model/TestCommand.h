// A trading command that a test completes or fails by hand.
#pragma once

#include "base/EventDispatcher.h"
#include "model/commands/ITradingCommand.h"

namespace model {

// Stays at PROCESSING until finish() records the outcome and then tells the listeners that
// addStatusListener() registered. The object must be owned by a shared_ptr, because finish() puts
// shared_from_this() into the event. Without such an owner that call throws instead of notifying.
struct TestCommand : ITradingCommand, base::EventDispatcher, std::enable_shared_from_this<TestCommand> {
    CommandStatus state = CommandStatus::PROCESSING;
    std::optional<TradingError> failure;

    CommandStatus status() const override { return state; }
    CommandType type() const override { return CommandType::OpenTrade; }
    std::optional<TradingError> error() const override { return failure; }
    std::shared_ptr<ITradingRequest> request() const override { return nullptr; }
    std::shared_ptr<ITradingResponse> response() const override { return nullptr; }
    // A status other than FAILED, PROCESSING included, is subscribed to the completed event.
    base::Subscription addStatusListener(CommandStatus status, StatusHandler handler) override {
        return subscribe(status == CommandStatus::FAILED ? commandFailed : commandCompleted, std::move(handler));
    }
    void finish(std::optional<TradingError> error = {}) {
        failure = std::move(error);
        // State and failure are both set before the dispatch, so a handler that queries the
        // command already sees the final result.
        state = failure ? CommandStatus::FAILED : CommandStatus::COMPLETED;
        dispatch(CommandStatusEvent(failure ? commandFailed : commandCompleted, shared_from_this()));
    }
};

}  // namespace model
