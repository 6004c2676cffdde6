// How an output stream is drawn: as a connected line, as a histogram from zero, or as dots.
#pragma once

#include <string_view>

namespace indicators {

enum class LineType { LINE = 1, BAR = 2, DOT = 3 };

// An unknown code gives LINE.
constexpr LineType lineTypeFromInt(int code) {
    return code >= 1 && code <= 3 ? static_cast<LineType>(code) : LineType::LINE;
}

constexpr std::string_view toString(LineType type) {
    constexpr std::string_view names[]{"LINE", "BAR", "DOT"};
    return names[static_cast<int>(type) - 1];
}

}  // namespace indicators
