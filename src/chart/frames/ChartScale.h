// A saved view of a chart: its window of bars and its price range.
#pragma once

#include "chart/frames/XFrame.h"
#include "chart/frames/YFrame.h"

namespace chart {

struct ChartScale {
    ChartScale(const XFrame& window, const YFrame& range)
        : firstPeriod(window.first()), lastPeriod(window.last()), minValue(range.min()), maxValue(range.max()) {}

    int firstPeriod, lastPeriod;
    double minValue, maxValue;
};

}  // namespace chart
