// The range of a bar, widened to the close of the bar before.
#pragma once

#include <algorithm>
#include <cmath>

#include "indicators/engine/LuaHistoryBridge.h"

namespace indicators::oscillators {

inline double trueRange(const History& bars, int p) {
    const double previous = bars.close[p - 1];
    return std::max({std::abs(bars.high[p] - bars.low[p]), std::abs(bars.high[p] - previous),
                     std::abs(bars.low[p] - previous)});
}

}  // namespace indicators::oscillators
