// Where a value of a series is drawn within the slot of its period: left edge, centre or right edge.
#pragma once

#include <string_view>

namespace prices {

enum class TickPeriodAlign { Undefined, Open, Middle, Close };

constexpr std::string_view type(TickPeriodAlign align) {
    constexpr std::string_view names[]{"undefined", "open", "middle", "close"};
    return names[static_cast<int>(align)];
}

}  // namespace prices
