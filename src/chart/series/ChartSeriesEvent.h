// Reports that an option has changed the look of a series.
#pragma once

#include "base/Event.h"

namespace chart {

class ChartSeries;

struct ChartSeriesEvent : base::Event {
    static constexpr base::EventType<ChartSeriesEvent> CHANGE{"seriesChange"};

    explicit ChartSeriesEvent(ChartSeries& series) : Event(CHANGE), series(series) {}

    ChartSeries& series;
};

}  // namespace chart
