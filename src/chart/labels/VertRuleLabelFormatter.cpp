/*
 * Tests the magnitude, so that negative values shorten too, and the larger limit first: -2500000
 * becomes "-2500K".
 */
#include "chart/labels/VertRuleLabelFormatter.h"

#include <cmath>

#include "base/NumberText.h"
#include "chart/frames/MathUtils.h"

namespace chart {

std::string VertRuleLabelFormatter::format(double value) const {
    if (std::abs(value) >= 1e9) return base::toFixed(roundHalfUp(value / 1e6), 0) + "M";
    if (std::abs(value) >= 1e6) return base::toFixed(roundHalfUp(value / 1e3), 0) + "K";
    return base::toFixed(value, mDigits);
}

}  // namespace chart
