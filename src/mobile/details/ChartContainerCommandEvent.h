// The trader tapped a command button of a details page: its view raises it on itself.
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
