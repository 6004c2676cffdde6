// Asks the chart control for another interaction state. It bubbles, so a canvas can raise it too.
#pragma once

#include <optional>

#include "base/Event.h"
#include "chart/host/ChartState.h"

namespace chart {

struct ChartStateEvent : base::Event {
    using Type = base::EventType<ChartStateEvent>;
    static constexpr Type STATE_CHANGED{"stateChanged"}, ELEMENT_ADDED{"elementAdded"},
        ELEMENT_REMOVED{"elementRemoved"};

    explicit ChartStateEvent(Type type, std::optional<ChartState> state = {}) : Event(type, true), state(state) {}

    const std::optional<ChartState> state;
};

}  // namespace chart
