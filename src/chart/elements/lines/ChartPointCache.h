// Remembers the bar indexes of a line's points, so that a redraw does not search the history again.
#pragma once

#include <array>
#include <optional>

#include "chart/elements/LabeledChartElement.h"
#include "prices/TickPeriodAlign.h"

namespace chart {

class ChartPointCache {
public:
    void clear() { mPoints = {}; }

    // `history` is that of the converter. A new bar makes the cache search again: an index that was extrapolated
    // beyond the last bar does not hold after a weekend.
    base::Point toScreen(ChartPoint point, int slot, prices::TickPeriodAlign align, const IConverter& converter,
                         const prices::IHistory* history);

private:
    struct ChartPointData {
        base::CivilTime dateTime, lastBar;
        int historyLength, periodIndex;
    };

    std::array<std::optional<ChartPointData>, 2> mPoints;
};

}  // namespace chart
