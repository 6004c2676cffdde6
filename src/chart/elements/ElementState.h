// How an element is displayed.
#pragma once

#include <string_view>

namespace chart {

enum class ElementState { COMMON = 0, SELECTED = 1, OVER = 2, MOVING = 3 };

constexpr std::string_view toString(ElementState state) {
    constexpr std::string_view names[]{"COMMON", "SELECTED", "OVER", "MOVING"};
    return names[static_cast<int>(state)];
}

}  // namespace chart
