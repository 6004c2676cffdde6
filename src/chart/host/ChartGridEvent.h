// A step or the end of a scroll or scale drag. It bubbles from the dragged canvas to the chart control.
#pragma once

#include "base/Event.h"
#include "base/NumberText.h"

namespace chart {

struct ChartGridEvent : base::Event {
    using Type = base::EventType<ChartGridEvent>;
    static constexpr Type SCROLL{"gridScroll"}, END_SCROLL{"gridEndScroll"}, SCALE{"gridScale"};

    explicit ChartGridEvent(Type type, int shiftX = 0, double shiftY = 0)
        : Event(type, true), shiftX(shiftX), shiftY(base::toInt32(shiftY)) {}

    const int shiftX;  // bars; negative shows earlier ones
    const int shiftY;  // whole price units of the dragged area
};

}  // namespace chart
