// The price of a bar to which a rectangle is tied.
#pragma once

#include <string_view>

namespace chart {

enum class OHLCRectangleType { OPEN = 1, HIGH = 2, LOW = 3, CLOSE = 4, SNAPTO = 5 };

constexpr int code(OHLCRectangleType type) { return static_cast<int>(type); }

constexpr OHLCRectangleType ohlcRectangleTypeFromCode(int code) {
    return code >= 1 && code <= 5 ? static_cast<OHLCRectangleType>(code) : OHLCRectangleType::CLOSE;
}

constexpr std::string_view toString(OHLCRectangleType type) {
    constexpr std::string_view names[]{"OPEN", "HIGH", "LOW", "CLOSE", "SNAPTO"};
    return names[code(type) - 1];
}

}  // namespace chart
