// The size of the chart on a details page has changed, or the trader asks for a change. All of them bubble.
#pragma once

#include "base/Event.h"

namespace mobile {

struct ChartContainerEvent : base::Event {
    using Type = base::EventType<ChartContainerEvent>;
    // Raised on the details view.
    static constexpr Type CHART_MAXIMIZE{"chartMaximize"}, CHART_RESTORE{"chartRestore"},
        CHART_EXPAND_TOP{"chartExpandTop"}, CHART_COLLAPSE_TOP{"chartCollapseTop"};
    // Raised on the container after a double tap on the chart.
    static constexpr Type CHART_TOGGLE_MAXIMIZED{"chartToggleMaximized"};

    explicit ChartContainerEvent(Type type) : Event(type, true) {}
};

}  // namespace mobile
