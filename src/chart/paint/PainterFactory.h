// Finds the painter of a series. One painter of each display kind serves all charts.
#pragma once

#include "chart/paint/IDataPainter.h"

namespace chart {

struct PainterFactory {
    static const IDataPainter& getPainter(const ChartSeries& series);
};

}  // namespace chart
