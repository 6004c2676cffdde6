// Draws the periods of one series. Painters keep no state and set their own strokes and fills.
#pragma once

#include "chart/frames/IConverter.h"
#include "chart/frames/IPeriodConverter.h"
#include "chart/series/ChartSeries.h"
#include "stage/Graphics.h"

namespace chart {

class IDataPainter {
public:
    static constexpr int toEnd = -1;

    virtual ~IDataPainter() = default;

    // Draws what is visible of the periods `from` to `to - 1`. Lines also get the segment into `from`, so that two
    // calls with adjoining ranges meet without a gap. A selected series is drawn thicker.
    virtual void paint(stage::Graphics& surface, const ChartSeries& series, const IConverter& converter,
                       const IPeriodConverter& periods, int from, int to = toEnd, bool selected = false) const = 0;
};

}  // namespace chart
