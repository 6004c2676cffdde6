// The trader has chosen something in the chart menu. It bubbles, so that the callout around the menu hears it too.
#pragma once

#include "base/Event.h"
#include "mobile/chart/commands/ChartMenuCommand.h"

namespace mobile {

struct ChartMenuContainerEvent : base::Event {
    static constexpr base::EventType<ChartMenuContainerEvent> COMMAND{"chartMenuCommand"};

    explicit ChartMenuContainerEvent(ChartMenuCommand command) : Event(COMMAND, true), command(command) {}

    ChartMenuCommand command;
};

}  // namespace mobile
