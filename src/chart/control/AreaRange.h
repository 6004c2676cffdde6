// The lowest and the highest value that an area has to show in a range of bars.
#pragma once

#include <algorithm>
#include <cmath>
#include <limits>

namespace chart {

class ChartArea;

struct AreaRange {
    static constexpr double none = std::numeric_limits<double>::max();  // as histories report an empty interval

    struct Bars {
        int first, end;
    };

    // Other areas than the price area always count their indicators.
    static AreaRange of(const ChartArea& area, bool includeIndicators, Bars bars);

    bool found() const { return min <= max; }
    void include(double value) {
        if (!(std::abs(value) < none)) return;
        min = std::min(min, value);
        max = std::max(max, value);
    }

    double min = none, max = -none;
    int precision = -1;  // decimal digits that suit the values; -1 when the span must decide
};

}  // namespace chart
