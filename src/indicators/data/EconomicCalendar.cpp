/*
 * Takes over a whole list of events and sorts it, so that readers never sort.
 */
#include "indicators/data/EconomicCalendar.h"

#include <algorithm>
#include <utility>

namespace indicators {

void EconomicCalendar::setEvents(std::vector<EconomicCalendarEventRef> events) {
    mEvents = std::move(events);
    // Negating the importance puts High (-2) before Low (0) at equal dates; complete ties keep
    // their given order.
    std::ranges::stable_sort(
        mEvents, {}, [](const auto& event) { return std::pair(event->date, -intValue(event->importance)); });
}

}  // namespace indicators
