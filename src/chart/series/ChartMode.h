// How the chart control shows its prices.
#pragma once

#include <optional>
#include <string_view>

namespace chart {

// Numbers the modes from 1 without gaps, so that a range check validates a code and the code less
// one finds the name.
enum class ChartMode { LINE = 1, OHLC_LINE = 2, BAR = 3, CANDLE = 4, TABLE = 5 };

constexpr int code(ChartMode mode) { return static_cast<int>(mode); }

constexpr std::optional<ChartMode> chartModeFromCode(int value) {
    if (value < code(ChartMode::LINE) || value > code(ChartMode::TABLE)) return std::nullopt;
    return static_cast<ChartMode>(value);
}

constexpr std::string_view toString(ChartMode mode) {
    constexpr std::string_view names[] = {"LINE", "OHLC_LINE", "BAR", "CANDLE", "TABLE"};
    // CANDLE, code 4, takes `names[3]`; the check keeps an invalid value from indexing outside the
    // array.
    return chartModeFromCode(code(mode)) ? names[code(mode) - 1] : "UNKNOWN";
}

}  // namespace chart
