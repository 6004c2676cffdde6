// How the raw array of an output encodes a period without a value.
//
// A period that was never written holds negative zero, so that formulas read it as 0 without a test. A period whose
// result was not a finite number holds not-a-number. Neither counts as data.
#pragma once

#include <bit>
#include <cmath>
#include <cstdint>
#include <limits>

namespace indicators {

inline constexpr double notANumber = std::numeric_limits<double>::quiet_NaN();

namespace slot {

inline constexpr double empty = -0.0;

inline bool isEmpty(double slot) {
    return std::bit_cast<std::uint64_t>(slot) == std::bit_cast<std::uint64_t>(empty);
}
inline bool hasData(double slot) { return !isEmpty(slot) && !std::isnan(slot); }

inline double of(double value) {
    if (!std::isfinite(value)) [[unlikely]]
        return notANumber;
    if (isEmpty(value)) [[unlikely]]
        return 0;
    return value;
}

}  // namespace slot

}  // namespace indicators
