// Rounding and plane geometry for the chart. Halves round upward everywhere: 2.5 gives 3, -2.5 gives -2.
#pragma once

#include <cmath>

#include "base/drawing/Geometry.h"

namespace chart {

inline double roundHalfUp(double value) { return std::floor(value + 0.5); }

// Cuts toward zero. What is not finite gives 0, and magnitudes stop at 2^29, so that sums of a few bar indexes or
// pixel counts cannot overflow.
inline int wholePart(double value) {
    constexpr double limit = 1 << 29;
    if (!std::isfinite(value)) return 0;
    return static_cast<int>(value > limit ? limit : value < -limit ? -limit : value);
}

struct MathUtils {
    // The largest multiple of the step that is not above the value; the smallest that is strictly above it.
    static double roundDown(double value, double step = 1) { return std::floor(value / step) * step; }
    static double roundUp(double value, double step = 1) { return (std::floor(value / step) + 1) * step; }
    static double round(double value, int digits);  // to that many decimals

    // The point of the segment from a to b that is nearest to p.
    static base::Point getJointPoint(base::Point a, base::Point b, base::Point p);
    // Whether p lies on the far side of `begin` on both axes.
    static bool isPointBeyondBegin(base::Point p, base::Point begin, base::Point end);
    // The signed distance of p from the infinite line through a and b.
    static double getDistanceToLine(base::Point a, base::Point b, base::Point p);
};

}  // namespace chart
