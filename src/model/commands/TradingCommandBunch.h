// Commands that are sent together. It notifies once, when the last of them has finished, and counts as failed if
// any of them has.
#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <vector>

#include "base/EventDispatcher.h"
#include "model/commands/CommandStatus.h"
#include "model/commands/ContingencyType.h"
#include "model/commands/ITradingCommand.h"

namespace model {

class TradingCommandBunch;

struct BunchStatusEvent : base::Event {
    BunchStatusEvent(base::EventType<BunchStatusEvent> type, TradingCommandBunch& finished)
        : Event(type), bunch(finished) {}

    TradingCommandBunch& bunch;
};

inline constexpr base::EventType<BunchStatusEvent> bunchCompleted{"OnCompleted"};
inline constexpr base::EventType<BunchStatusEvent> bunchFailed{"OnFailed"};

class TradingCommandBunch : public base::EventDispatcher {
public:
    using StatusHandler = std::function<void(BunchStatusEvent&)>;

    // How the orders of the bunch depend on each other.
    std::int32_t contingencyType() const { return mContingencyType; }
    void setContingencyType(std::int32_t type) { mContingencyType = type; }
    // Whether the server shall answer the bunch as a whole.
    bool isBunchResponseRequired() const { return mResponseRequired; }
    void setBunchResponseRequired(bool required) { mResponseRequired = required; }

    std::size_t commandCount() const { return mCommands.size(); }
    const std::shared_ptr<ITradingCommand>& getCommand(std::size_t index) const { return mCommands.at(index); }
    void addCommand(std::shared_ptr<ITradingCommand> command);  // null is ignored

    CommandStatus status() const;
    [[nodiscard]] base::Subscription addStatusListener(CommandStatus status, StatusHandler handler);

private:
    void onCommandFinished();

    std::int32_t mContingencyType = ContingencyType::NoContingency;
    bool mResponseRequired = false;
    std::vector<std::shared_ptr<ITradingCommand>> mCommands;
    std::vector<base::Subscription> mSubscriptions;  // destroyed before the commands
};

}  // namespace model
