// Makes the texts of the time axis and its tags. Times are readings of the server's clock.
#pragma once

#include <string>

#include "base/CivilTime.h"
#include "chart/labels/TimeString.h"

namespace chart {

class IConverter;

class IHorzRuleLabelFormatter {
public:
    virtual ~IHorzRuleLabelFormatter() = default;

    virtual bool isFirstLabelCustomized() const = 0;  // the first label of the axis shows date and time

    // A label shows what has changed since the previous one. A first label ignores the previous one.
    virtual TimeString format(const IConverter& converter, double x, double previousX, bool first) const = 0;
    virtual TimeString formatDate(base::CivilTime time, base::CivilTime previous, bool first) const = 0;
    virtual std::string formatCursor(base::CivilTime time) const = 0;  // the date line of the cursor information
};

}  // namespace chart
