// The dash pattern of a line. Options, saved drawings and indicator parameters store the codes.
#pragma once

#include <string_view>

namespace indicators {

enum class LineStyle { None = -1, Solid = 0, Dash = 1, Dot = 2, DashDot = 3, DashDotDot = 4 };  // None: not drawn

constexpr int code(LineStyle style) { return static_cast<int>(style); }

// An unknown code gives Solid.
constexpr LineStyle lineStyleFromCode(int code) {
    return code >= -1 && code <= 4 ? static_cast<LineStyle>(code) : LineStyle::Solid;
}

constexpr std::string_view id(LineStyle style) {
    constexpr std::string_view ids[]{"none", "solid", "dash", "dot", "dashdot", "dashdotdot"};
    return ids[code(style) + 1];
}

}  // namespace indicators
