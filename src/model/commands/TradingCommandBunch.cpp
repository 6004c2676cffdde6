#include "model/commands/TradingCommandBunch.h"

#include <algorithm>

namespace model {

void TradingCommandBunch::addCommand(std::shared_ptr<ITradingCommand> command) {
    if (!command) return;
    for (auto status : {CommandStatus::FAILED, CommandStatus::COMPLETED}) {
        mSubscriptions.push_back(command->addStatusListener(status, [this](auto&) { onCommandFinished(); }));
    }
    mCommands.push_back(std::move(command));
}

CommandStatus TradingCommandBunch::status() const {
    auto has = [this](CommandStatus status) {
        return std::ranges::any_of(mCommands, [status](auto& command) { return command->status() == status; });
    };
    if (has(CommandStatus::PROCESSING)) return CommandStatus::PROCESSING;
    return has(CommandStatus::FAILED) ? CommandStatus::FAILED : CommandStatus::COMPLETED;
}

base::Subscription TradingCommandBunch::addStatusListener(CommandStatus status, StatusHandler handler) {
    if (status == CommandStatus::PROCESSING) return {};
    return subscribe(status == CommandStatus::COMPLETED ? bunchCompleted : bunchFailed, std::move(handler));
}

void TradingCommandBunch::onCommandFinished() {
    auto now = status();
    if (now == CommandStatus::PROCESSING) return;
    dispatch(BunchStatusEvent(now == CommandStatus::COMPLETED ? bunchCompleted : bunchFailed, *this));
}

}  // namespace model
