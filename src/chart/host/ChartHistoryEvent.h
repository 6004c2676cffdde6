// The progress of a chart's price history. UPDATE is raised on a canvas, LOADED on a canvas and on the control,
// all others on the control.
#pragma once

#include <utility>

#include "base/Event.h"
#include "base/Value.h"

namespace chart {

struct ChartHistoryEvent : base::Event {
    using Type = base::EventType<ChartHistoryEvent>;
    static constexpr Type CREATED{"historyCreated"}, LOADED{"historyLoaded"}, FAILED{"historyFailed"},
        UPDATE{"historyUpdate"}, NEW_PERIOD{"historyNewPeriod"}, END_VISIBLE{"historyEndVisible"};

    explicit ChartHistoryEvent(Type type, bool bubbles = false, base::Value tag = {})
        : Event(type, bubbles), Tag(std::move(tag)) {}

    const base::Value Tag;  // FAILED: the error text. END_VISIBLE: whether bars lie to the right of the view.
};

}  // namespace chart
