/*
 * Writes lines, gaps and colours into an indicator's own stream, period by period.
 */
#include "indicators/engine/LuaIndicatorOutputBridge.h"

#include <algorithm>

namespace indicators {

void LuaIndicatorOutputBridge::drawLine(int from, double fromValue, int to, double toValue,
                                        std::optional<base::Colour> color) {
    // Also keeps the division below from dividing by zero.
    if (from >= to) return;
    const double slope = (toValue - fromValue) / (to - from);
    const int last = std::min(to, size() - 1);
    // Only the loop is clipped; the slope still comes from the full line. From -2 with value 0 to
    // 2 with value 8 the slope is 2, so period 0 gets 4.
    for (int period = std::max(from, 0); period <= last; ++period) {
        set(period, fromValue + slope * (period - from));
        if (color) mOutput->setPeriodColor(period, *color);
    }
}

// Both ends are included; a range whose first lies after its last erases nothing.
void LuaIndicatorOutputBridge::erase(PeriodRange range) {
    for (int period = range.first; period <= range.last; ++period) mOutput->setNoData(period);
}

void LuaIndicatorOutputBridge::colorByChange(int period, base::Colour rising, base::Colour falling) {
    const double change = (*this)[period] - (*this)[period - 1];
    // If the period before has no colour of its own, the colour of the whole stream stands in.
    const auto before =
        mOutput->isPeriodColorDefined(period - 1) ? mOutput->getPeriodColor(period - 1) : mOutput->getColor();
    mOutput->setPeriodColor(period, change > 0 ? rising : change < 0 ? falling : before);
}

}  // namespace indicators
