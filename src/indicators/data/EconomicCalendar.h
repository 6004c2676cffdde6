// The scheduled economic releases, by date; of those at the same time, the most important comes first.
#pragma once

#include <vector>

#include "indicators/data/EconomicCalendarEvent.h"

namespace indicators {

class EconomicCalendar {
public:
    const std::vector<EconomicCalendarEventRef>& events() const { return mEvents; }
    void setEvents(std::vector<EconomicCalendarEventRef> events);  // sorts them

private:
    std::vector<EconomicCalendarEventRef> mEvents;
};

}  // namespace indicators
