// Composes the entries of a canvas's legend: the instrument or its volume, then each indicator with its values.
#pragma once

#include <vector>

#include "chart/area/ChartLegend.h"

namespace chart {

class ChartCanvas;

// `plainColor` is for the texts that have no colour of their own.
std::vector<ChartLegend::Entry> composeLegend(const ChartCanvas& canvas, base::Colour plainColor);

}  // namespace chart
