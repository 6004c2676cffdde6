#include "net/session/CommandsInFlight.h"

#include <algorithm>

namespace net {

const CommandsInFlight::Entry* CommandsInFlight::find(std::string_view requestId) const {
    const auto found = std::ranges::find(mEntries, requestId, &Entry::requestId);
    return found == mEntries.end() ? nullptr : &*found;
}

bool CommandsInFlight::hasMessage(std::string_view messageId) const {
    return std::ranges::find(mEntries, messageId, &Entry::messageId) != mEntries.end();
}

std::vector<std::string> CommandsInFlight::messagesSentUntil(Milliseconds time) const {
    std::vector<std::string> ids;
    for (const auto& entry : mEntries) {
        if (entry.sentAt <= time && (ids.empty() || ids.back() != entry.messageId)) ids.push_back(entry.messageId);
    }
    return ids;
}

CommandsInFlight::Commands CommandsInFlight::unsent(
    const std::shared_ptr<model::ITradingCommand>& command,
    const std::shared_ptr<model::TradingCommandBunch>& bunch) const {
    Commands commands;
    const auto add = [&](const std::shared_ptr<model::ITradingCommand>& candidate) {
        auto each = std::dynamic_pointer_cast<TradingCommand>(candidate);
        if (!each || each->status() != model::CommandStatus::PROCESSING) return;
        if (std::ranges::find(commands, each) != commands.end()) return;
        if (std::ranges::find(mEntries, each, &Entry::command) != mEntries.end()) return;
        commands.push_back(std::move(each));
    };
    add(command);
    for (std::size_t i = 0; bunch && i < bunch->commandCount(); ++i) add(bunch->getCommand(i));
    return commands;
}

std::optional<CommandsInFlight::Entry> CommandsInFlight::takeBy(std::string Entry::* key, std::string_view id) {
    const auto found = std::ranges::find(mEntries, id, key);
    if (found == mEntries.end()) return std::nullopt;
    auto entry = std::move(*found);
    mEntries.erase(found);
    return entry;
}

}  // namespace net
