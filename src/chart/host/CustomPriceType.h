// The kinds of price line that a host can place on a chart.
#pragma once

namespace chart {

enum class CustomPriceType { ENTRY = 0, STOP = 1, LIMIT = 2 };

constexpr int code(CustomPriceType type) { return static_cast<int>(type); }

}  // namespace chart
