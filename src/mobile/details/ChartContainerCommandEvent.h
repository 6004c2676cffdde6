// Dispatched on the view of a details page when the trader taps one of its command buttons.
#pragma once

#include <string>

#include "base/Event.h"

namespace mobile {

struct ChartContainerCommandEvent : base::Event {
    static constexpr base::EventType<ChartContainerCommandEvent> COMMAND{"chartCommand"};

    explicit ChartContainerCommandEvent(std::string commandId) : Event(COMMAND), commandId(std::move(commandId)) {}

    std::string commandId;
};

}  // namespace mobile
