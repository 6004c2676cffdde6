// The periods of one call of a painter that are in view.
#pragma once

#include <algorithm>

#include "chart/frames/IConverter.h"

namespace prices {
class IHistory;
}
namespace indicators {
class IndicatorOutputGroup;
}

namespace chart {

struct PaintRange {
    // `to` is -1 for all periods up to `endOfData`.
    PaintRange(const IConverter& converter, int from, int to, int endOfData)
        : first(std::max(converter.xfirst(), from)), end(std::min(converter.xlast(), to == -1 ? endOfData : to)) {}

    int firstBar() const { return std::max(first, 0); }
    int firstJoined() const { return std::max(first - 1, 0); }  // for lines, which come from the period before

    int first, end;
};

// How many periods an indicator's output reaches past the prices; 0 for every other history.
int extentOf(const prices::IHistory& history);
int extentOf(const indicators::IndicatorOutputGroup& group);  // 0 for all groups but channels

// Several bars share each column of pixels, so that drawing them one by one would mostly draw over the same pixels.
inline bool isCrowded(const IConverter& converter) { return converter.xlength() > 2 * converter.width(); }

}  // namespace chart
