// Dates travel as real numbers of milliseconds in stored settings and in the points of a drag.
#pragma once

#include <algorithm>
#include <cmath>
#include <cstdint>

#include "base/CivilTime.h"

namespace chart {

// Not-a-number gives the unset date. Far dates are limited, so that their differences cannot overflow.
inline base::CivilTime dateOfMilliseconds(double milliseconds) {
    constexpr double limit = 1e15;
    if (std::isnan(milliseconds)) return {};
    return base::CivilTime(static_cast<std::int64_t>(std::clamp(milliseconds, -limit, limit)));
}

inline double millisecondsOf(base::CivilTime date) { return static_cast<double>(date.milliseconds()); }

}  // namespace chart
