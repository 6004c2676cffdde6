// One trading action: created by a protocol family's command factory and sent once by its session.
//
// It starts as processing. It notifies exactly once that it is completed or failed, after its response or error has
// been set.
#pragma once

#include <functional>
#include <memory>
#include <optional>

#include "base/Event.h"
#include "base/Subscription.h"
#include "model/commands/CommandStatus.h"
#include "model/commands/CommandType.h"
#include "model/commands/TradingError.h"

namespace model {

class ITradingCommand;
class ITradingRequest;
class ITradingResponse;

struct CommandStatusEvent : base::Event {
    CommandStatusEvent(base::EventType<CommandStatusEvent> type, std::shared_ptr<ITradingCommand> finished)
        : Event(type), command(std::move(finished)) {}

    std::shared_ptr<ITradingCommand> command;
};

inline constexpr base::EventType<CommandStatusEvent> commandCompleted{"OnCompleted"};
inline constexpr base::EventType<CommandStatusEvent> commandFailed{"OnFailed"};

class ITradingCommand {
public:
    using StatusHandler = std::function<void(CommandStatusEvent&)>;

    virtual ~ITradingCommand() = default;

    virtual CommandStatus status() const = 0;
    virtual CommandType type() const = 0;
    virtual std::optional<TradingError> error() const = 0;  // once failed
    virtual std::shared_ptr<ITradingRequest> request() const = 0;
    virtual std::shared_ptr<ITradingResponse> response() const = 0;  // once completed

    // Handlers run in the order of subscribing. One for processing is never called.
    [[nodiscard]] virtual base::Subscription addStatusListener(CommandStatus status, StatusHandler handler) = 0;
};

}  // namespace model
