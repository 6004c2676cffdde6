// The commands that were sent and wait for their answers, in sending order. A command is ended by whoever takes it
// out, so it ends exactly once.
//
// A server may refuse a command because its order or position has gone, before the client's tables show that. Such
// a refusal is held until they do, so that the trader can be told what became of the row.
#pragma once

#include <deque>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "base/Loop.h"
#include "model/commands/TradingCommandBunch.h"
#include "net/session/TradingCommand.h"

namespace net {

class CommandsInFlight {
public:
    using Milliseconds = base::Loop::Milliseconds;
    using Commands = std::vector<std::shared_ptr<TradingCommand>>;

    struct Entry {
        std::shared_ptr<TradingCommand> command;
        std::shared_ptr<model::TradingCommandBunch> bunch;  // kept alive for its listeners; may be null
        std::string requestId;                              // of the command
        std::string messageId;   // of the message that carries the command, alone or with others
        bool isPrivate = false;  // the session raises no command events for it
        Milliseconds sentAt{};
        Milliseconds submittedAt{};  // it may have waited for others
    };

    bool empty() const { return mEntries.empty(); }
    bool hasCommandOfTrader() const;
    const Entry& oldest() const { return mEntries.front(); }
    const Entry* find(std::string_view requestId) const;
    const Entry* find(const model::ITradingCommand& command) const;
    bool hasMessage(std::string_view messageId) const;
    // The ids of messages:
    std::vector<std::string> messagesSentUntil(Milliseconds time) const {
        return messagesUntil(&Entry::sentAt, time);
    }
    std::vector<std::string> messagesSubmittedUntil(Milliseconds time) const {
        return messagesUntil(&Entry::submittedAt, time);
    }
    std::vector<std::string> messagesOf(const Entry& entry) const;  // and of its bunch

    // Of the command and the members of the bunch (either may be null), those that were neither sent nor ended.
    Commands unsent(const std::shared_ptr<model::ITradingCommand>& command,
                    const std::shared_ptr<model::TradingCommandBunch>& bunch) const;

    struct Refusal {
        Entry entry;
        model::TradingError error;
    };
    // Whether the reason may be that a row has gone.
    static bool isToBeHeld(const Refusal& refusal);
    void hold(Refusal refusal) { mRefusals.push_back(std::move(refusal)); }
    bool hasRefusals() const { return !mRefusals.empty(); }
    std::optional<Refusal> takeRefusal(std::string_view requestId = {});  // without an id the oldest one

    void add(Entry entry) { mEntries.push_back(std::move(entry)); }
    std::optional<Entry> take(std::string_view requestId) { return takeBy(&Entry::requestId, requestId); }
    std::optional<Entry> takeOneOfMessage(std::string_view id) { return takeBy(&Entry::messageId, id); }

private:
    std::vector<std::string> messagesUntil(Milliseconds Entry::* event, Milliseconds time) const;
    std::optional<Entry> takeBy(std::string Entry::* key, std::string_view id);

    std::deque<Entry> mEntries;  // answers mostly come in the order of sending
    std::vector<Refusal> mRefusals;
};

}  // namespace net
