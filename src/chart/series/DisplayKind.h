// How a series is drawn. The codes are stored in options and templates.
#pragma once

#include <optional>

namespace chart {

enum class DisplayKind {
    Line = 0,
    Area = 1,
    Dot = 2,
    Bar = 3,  // a histogram
    Candle = 4,
    CandleBar = 5,  // an OHLC bar
    HorizontalLine = 6,
    VerticalLine = 7,
    OHLCLine = 8,
};

constexpr int code(DisplayKind kind) { return static_cast<int>(kind); }

constexpr std::optional<DisplayKind> displayKindFromCode(int value) {
    if (value < code(DisplayKind::Line) || value > code(DisplayKind::OHLCLine)) return std::nullopt;
    return static_cast<DisplayKind>(value);
}

}  // namespace chart
