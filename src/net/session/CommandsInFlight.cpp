/*
 * Keeps two lists, the commands waiting for answers and the refusals held back, both searched from
 * the oldest. Taking moves an entry out and erases it, so a second answer with the same id finds
 * nothing. Pointers from `find` lead into the list and must not be used after an entry is taken.
 */
#include "net/session/CommandsInFlight.h"

#include <algorithm>

namespace net {

namespace {

// Refusals of a type that is not listed here are never held.
bool namesRow(model::CommandType type) {
    using enum model::CommandType;
    constexpr model::CommandType types[] = {CloseTrade,         CreateStopLimit, ChangeOrder, DeleteOrder,
                                            AddToOCO,           RemoveFromOCO,   AcceptOrder, CreateNetCloseOrder,
                                            CreateNetEntryOrder};
    return std::ranges::find(types, type) != std::end(types);
}

}  // namespace

bool CommandsInFlight::hasCommandOfTrader() const { return !std::ranges::all_of(mEntries, &Entry::isPrivate); }

const CommandsInFlight::Entry* CommandsInFlight::find(std::string_view requestId) const {
    const auto found = std::ranges::find(mEntries, requestId, &Entry::requestId);
    return found == mEntries.end() ? nullptr : &*found;
}

// Compares addresses: an equal command in another object is not found.
const CommandsInFlight::Entry* CommandsInFlight::find(const model::ITradingCommand& command) const {
    const auto found =
        std::ranges::find(mEntries, &command, [](const Entry& entry) { return entry.command.get(); });
    return found == mEntries.end() ? nullptr : &*found;
}

bool CommandsInFlight::hasMessage(std::string_view messageId) const {
    return std::ranges::find(mEntries, messageId, &Entry::messageId) != mEntries.end();
}

std::vector<std::string> CommandsInFlight::messagesOf(const Entry& wanted) const {
    // Without this, a null bunch would match every other entry that has none.
    if (!wanted.bunch) return {wanted.messageId};
    std::vector<std::string> ids;
    for (const auto& entry : mEntries) {
        if (entry.bunch == wanted.bunch) ids.push_back(entry.messageId);
    }
    return ids;
}

std::vector<std::string> CommandsInFlight::messagesUntil(Milliseconds Entry::* event, Milliseconds time) const {
    std::vector<std::string> ids;
    for (const auto& entry : mEntries) {
        // Commands of one message stand next to each other when added together, so comparing with
        // the last id is enough: m1, m1, m2 gives m1, m2.
        if (entry.*event <= time && (ids.empty() || ids.back() != entry.messageId)) ids.push_back(entry.messageId);
    }
    return ids;
}

CommandsInFlight::Commands CommandsInFlight::unsent(
    const std::shared_ptr<model::ITradingCommand>& command,
    const std::shared_ptr<model::TradingCommandBunch>& bunch) const {
    Commands commands;
    const auto add = [&](const std::shared_ptr<model::ITradingCommand>& candidate) {
        auto each = std::dynamic_pointer_cast<TradingCommand>(candidate);
        // Any other status means that the command has already ended.
        if (!each || each->status() != model::CommandStatus::PROCESSING) return;
        // The command itself may also be a member of the bunch.
        if (std::ranges::find(commands, each) != commands.end()) return;
        if (std::ranges::find(mEntries, each, &Entry::command) != mEntries.end()) return;
        const auto commandOf = [](const Refusal& refusal) { return refusal.entry.command; };
        // A held refusal shows that the command was sent, even if `mEntries` no longer has it.
        if (std::ranges::find(mRefusals, each, commandOf) != mRefusals.end()) return;
        commands.push_back(std::move(each));
    };
    add(command);
    for (std::size_t i = 0; bunch && i < bunch->commandCount(); ++i) add(bunch->getCommand(i));
    return commands;
}

bool CommandsInFlight::isToBeHeld(const Refusal& refusal) {
    return !refusal.entry.isPrivate && namesRow(refusal.entry.command->type()) &&
           refusal.error.kind == model::TradingError::Kind::refused;
}

std::optional<CommandsInFlight::Refusal> CommandsInFlight::takeRefusal(std::string_view requestId) {
    const auto found = std::ranges::find_if(mRefusals, [requestId](const Refusal& refusal) {
        // An empty id matches the first refusal, which is the oldest because `hold` appends.
        return requestId.empty() || refusal.entry.requestId == requestId;
    });
    if (found == mRefusals.end()) return std::nullopt;
    auto refusal = std::move(*found);
    mRefusals.erase(found);
    return refusal;
}

// The key selects the request or the message id. Of a message with three commands each call takes
// the oldest one left, so three calls empty it and a fourth gives nothing.
std::optional<CommandsInFlight::Entry> CommandsInFlight::takeBy(std::string Entry::* key, std::string_view id) {
    const auto found = std::ranges::find(mEntries, id, key);
    if (found == mEntries.end()) return std::nullopt;
    auto entry = std::move(*found);
    mEntries.erase(found);
    return entry;
}

}  // namespace net
