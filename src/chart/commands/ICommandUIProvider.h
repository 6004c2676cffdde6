// Something that shows commands, such as a menu, and reports those that the trader chooses.
#pragma once

#include "base/Subscription.h"
#include "chart/commands/CommandEvent.h"

namespace chart {

class ICommandUIProvider {
public:
    virtual ~ICommandUIProvider() = default;

    // A command that it does not show is ignored.
    virtual void enableCommand(int command, bool enabled) = 0;
    virtual void checkCommand(int command, bool checked) = 0;
    virtual void showCommand(int command, bool visible) = 0;

    [[nodiscard]] virtual base::Subscription addCommandListener(CommandListener listener) = 0;
};

}  // namespace chart
