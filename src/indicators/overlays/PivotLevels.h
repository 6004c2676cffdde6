// The formulas of the pivot and its eight levels.
#pragma once

#include <array>
#include <string_view>

#include "indicators/engine/Declarations.h"

namespace indicators::overlays {

enum PivotLevel : int { P, S1, S2, S3, S4, R1, R2, R3, R4 };
inline constexpr int pivotLevelCount = 9;

// These are indexed by PivotLevel.
using PivotLevels = std::array<double, pivotLevelCount>;  // 0: the mode has no such level
inline constexpr std::array<std::string_view, pivotLevelCount> pivotLevelNames{"P",  "S1", "S2", "S3", "S4",
                                                                               "R1", "R2", "R3", "R4"};
inline constexpr PivotLevels retracements{0.5, 0.382, 0.236, 0, -0.272, 0.618, 0.764, 1, 1.272};

enum class PivotMode { Pivot, Camarilla, Woodie, Fibonacci, Floor, FibonacciR };
inline constexpr Alternative pivotModeChoices[]{
    // in the order of PivotMode
    {"Pivot", "R_MODE_Pivot"},         {"Camarilla", "R_MODE_Camarilla"}, {"Woodie", "R_MODE_Woodie"},
    {"Fibonacci", "R_MODE_Fibonacci"}, {"Floor", "R_MODE_Floor"},         {"FibonacciR", "R_MODE_FibonacciR"},
};

struct PivotBar {
    double high, low, close;
    double nextOpen;  // of the bar after it
};

PivotLevels pivotLevels(PivotMode mode, const PivotBar& bar);

}  // namespace indicators::overlays
