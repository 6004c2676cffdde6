// Names the part of an element that a finger has hit. Only the element that hands a part out can interpret it.
#pragma once

namespace chart {

using ElementPart = int;

inline constexpr ElementPart noPart = -1;

struct LinePart {
    static constexpr ElementPart WHOLE = 0, START = 1, END = 2, LABEL = 3;
};

}  // namespace chart
