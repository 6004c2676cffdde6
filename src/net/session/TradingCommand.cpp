#include "net/session/TradingCommand.h"

namespace net {

using model::CommandStatus;

base::Subscription TradingCommand::addStatusListener(CommandStatus status, StatusHandler handler) {
    if (status == CommandStatus::PROCESSING) return {};
    const auto type = status == CommandStatus::COMPLETED ? model::commandCompleted : model::commandFailed;
    return mListeners.subscribe(type, std::move(handler));
}

void TradingCommand::onCompleted(std::shared_ptr<model::ITradingResponse> response) {
    if (mStatus != CommandStatus::PROCESSING) return;
    mStatus = CommandStatus::COMPLETED;
    mResponse = std::move(response);
    onStatusChanged();
}

void TradingCommand::onFailed(model::TradingError error) {
    if (mStatus != CommandStatus::PROCESSING) return;
    mStatus = CommandStatus::FAILED;
    mError = std::move(error);
    onStatusChanged();
}

void TradingCommand::onStatusChanged() {
    const auto type = mStatus == CommandStatus::COMPLETED ? model::commandCompleted : model::commandFailed;
    mListeners.dispatch(model::CommandStatusEvent(type, shared_from_this()));
}

}  // namespace net
