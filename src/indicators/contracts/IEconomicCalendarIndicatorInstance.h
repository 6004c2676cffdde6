// What the instance of the "NEWS" indicator offers besides its marks. Reach it with a dynamic_cast.
#pragma once

#include <vector>

#include "indicators/data/EconomicCalendarEvent.h"

namespace indicators {

class IEconomicCalendarIndicatorInstance {
public:
    virtual ~IEconomicCalendarIndicatorInstance() = default;

    // The events within that bar which pass the filters, in the calendar's order. None before it has loaded.
    virtual std::vector<EconomicCalendarEventRef> getEvents(int period) const = 0;
};

}  // namespace indicators
