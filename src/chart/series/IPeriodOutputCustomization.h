// Colours and line breaks of single periods of a series, by index into the series' own history.
#pragma once

#include "base/drawing/Colour.h"

namespace chart {

class IPeriodOutputCustomization {
public:
    virtual ~IPeriodOutputCustomization() = default;

    virtual bool hasColor(int period) const = 0;
    virtual base::Colour getColor(int period) const = 0;
    virtual bool getBreak(int period) const = 0;  // the period is not joined to the one before
};

}  // namespace chart
