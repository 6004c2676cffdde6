// A label of the time axis without a background.
#pragma once

#include "chart/labels/DateRuleLabel.h"
#include "stage/styles/ByDevice.h"

namespace mobile {

class PlainDateRuleLabel final : public chart::DateRuleLabel {
public:
    // The texts have been placed by the base class and keep their offset from the top.
    PlainDateRuleLabel(const base::TextFormat& format, base::Colour textColor, base::Colour bgColor)
        : DateRuleLabel(format, textColor, bgColor) {
        mGaps = {.left = 0, .top = 0, .right = 0, .bottom = stage::byDensity(2.0, 4.0, 4.0)};
    }
};

}  // namespace mobile
