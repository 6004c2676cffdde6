// The side on which a label or the pointer of a tag sits.
#pragma once

#include <string_view>

namespace chart {

enum class Location { LEFT_TOP = 1, LEFT_BOTTOM = 2, TOP = 3, BOTTOM = 4 };

constexpr std::string_view toString(Location location) {
    constexpr std::string_view names[] = {"LEFT_TOP", "LEFT_BOTTOM", "TOP", "BOTTOM"};
    const int code = static_cast<int>(location);
    return code >= 1 && code <= 4 ? names[code - 1] : "UNKNOWN";
}

}  // namespace chart
