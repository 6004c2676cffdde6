#include "indicators/overlays/PivotLevels.h"

namespace indicators::overlays {

namespace {

// Supports and resistances at the same distances on either side of the pivot.
PivotLevels symmetricLevels(double p, double d1, double d2, double d3, double d4) {
    return {p, p - d1, p - d2, p - d3, p - d4, p + d1, p + d2, p + d3, p + d4};
}

// The classic levels: the first ones mirror the bar's high and low at the pivot.
PivotLevels classicLevels(double p, const PivotBar& bar) {
    const double range = bar.high - bar.low;
    auto levels = symmetricLevels(p, 0, range, 2 * range, 3 * range);
    levels[S1] = 2 * p - bar.high;
    levels[R1] = 2 * p - bar.low;
    return levels;
}

// The floor traders' variant of the third levels. It has no fourth ones.
PivotLevels floorLevels(double p, const PivotBar& bar) {
    auto levels = classicLevels(p, bar);
    levels[S3] = bar.low - 2 * (bar.high - p);
    levels[R3] = bar.high + 2 * (p - bar.low);
    levels[S4] = levels[R4] = 0;
    return levels;
}

PivotLevels woodieLevels(const PivotBar& bar) {
    auto levels = floorLevels((bar.high + bar.low + 2 * bar.nextOpen) / 4, bar);
    levels[S4] = levels[S3] - (bar.high - bar.low);
    levels[R4] = levels[R3] + (bar.high - bar.low);
    return levels;
}

PivotLevels retracementLevels(const PivotBar& bar) {
    auto levels = retracements;
    for (double& level : levels) level = bar.low + (bar.high - bar.low) * level;
    return levels;
}

}  // namespace

PivotLevels pivotLevels(PivotMode mode, const PivotBar& bar) {
    using enum PivotMode;
    const double typical = (bar.high + bar.close + bar.low) / 3;
    const double range = bar.high - bar.low;
    const double reach = range * 1.1;
    switch (mode) {
        case Camarilla:
            return symmetricLevels(bar.close, reach / 12, reach / 6, reach / 4, reach / 2);
        case Woodie:
            return woodieLevels(bar);
        case Fibonacci:
            return symmetricLevels(typical, 0.382 * range, 0.618 * range, range, 1.618 * range);
        case Floor:
            return floorLevels(typical, bar);
        case FibonacciR:
            return retracementLevels(bar);
        default:
            return classicLevels(typical, bar);
    }
}

}  // namespace indicators::overlays
