// How a dragged point of an element snaps to a bar.
#pragma once

#include <optional>
#include <string_view>

namespace chart {

enum class SnappingType { FREEHAND = 1, OPEN = 2, HIGH = 3, LOW = 4, CLOSE = 5, SNAPTO = 6 };

using Snapping = std::optional<SnappingType>;

constexpr int code(SnappingType type) { return static_cast<int>(type); }

constexpr SnappingType snappingTypeFromCode(int code) {
    return code >= 1 && code <= 6 ? static_cast<SnappingType>(code) : SnappingType::CLOSE;
}

constexpr std::string_view toString(SnappingType type) {
    constexpr std::string_view names[]{"FREEHAND", "OPEN", "HIGH", "LOW", "CLOSE", "SNAPTO"};
    return names[code(type) - 1];
}

}  // namespace chart
