// Finds the painter of an indicator's output group.
#pragma once

#include "chart/paint/IIndicatorOutputGroupPainter.h"

namespace chart {

struct GroupPainterFactory {
    // Null for all groups but channels. Candle groups are drawn as price series.
    static const IIndicatorOutputGroupPainter* getPainter(const indicators::IndicatorOutputGroup& group);
};

}  // namespace chart
