// Asks for a command to be carried out.
#pragma once

#include <functional>
#include <utility>

#include "base/Event.h"
#include "base/Value.h"

namespace chart {

struct CommandEvent : base::Event {
    static constexpr base::EventType<CommandEvent> COMMAND_EXECUTE{"CommandExecute"};

    explicit CommandEvent(int command, base::Value data = {}, base::EventDispatcher* contextMenuOwner = nullptr)
        : Event(COMMAND_EXECUTE), command(command), data(std::move(data)), contextMenuOwner(contextMenuOwner) {}

    const int command;
    const base::Value data;
    base::EventDispatcher* const contextMenuOwner;  // the object on which the menu was opened, or null
};

using CommandListener = std::function<void(CommandEvent&)>;

}  // namespace chart
