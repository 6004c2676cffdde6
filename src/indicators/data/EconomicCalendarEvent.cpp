/*
 * Gives access to an event's fields by name, for reading and for writing. Date and importance have
 * their own branches, while the text fields share one table of member pointers, so both directions
 * accept the same names.
 */
#include "indicators/data/EconomicCalendarEvent.h"

#include <utility>

namespace indicators {

namespace {

using EventText = std::string EconomicCalendarEvent::*;

EventText eventText(std::string_view name) {
    constexpr std::pair<std::string_view, EventText> fields[]{
        {"currency", &EconomicCalendarEvent::currency},
        {"description", &EconomicCalendarEvent::description},
        {"actualValue", &EconomicCalendarEvent::actualValue},
        {"forecastValue", &EconomicCalendarEvent::forecastValue},
        {"previousValue", &EconomicCalendarEvent::previousValue},
        {"comment", &EconomicCalendarEvent::comment},
    };
    for (const auto& [fieldName, field] : fields)
        if (fieldName == name) return field;
    // For an unknown name, get returns an absent value and set changes nothing.
    return nullptr;
}

}  // namespace

base::Value EconomicCalendarEvent::get(std::string_view name) const {
    if (name == "date") return date;
    if (name == "importance") return intValue(importance);
    const auto field = eventText(name);
    return field ? base::Value(this->*field) : base::Value();
}

// An importance code outside 0 to 2, such as 7, is stored as Low. A "date" without a time matches
// no later branch either, so the old date stays.
void EconomicCalendarEvent::set(std::string_view name, base::Value value) {
    if (name == "date" && value.time())
        date = *value.time();
    else if (name == "importance")
        importance = eventImportanceFromCode(value.toInt()).value_or(EventImportance::Low);
    else if (const auto field = eventText(name))
        this->*field = value.toText();
}

}  // namespace indicators
