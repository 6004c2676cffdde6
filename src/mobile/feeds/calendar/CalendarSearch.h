// A search text of the calendar, parsed: words that name a currency, an importance or a weekday select those, and
// the remaining words form a phrase that the title must contain.
#pragma once

#include <optional>
#include <set>
#include <string>

#include "indicators/data/EconomicCalendarEvent.h"

namespace mobile {

class CalendarSearch {
public:
    explicit CalendarSearch(std::string_view text);

    bool matches(const indicators::EconomicCalendarEvent& event, std::optional<base::CivilTime> displayDate) const;

private:
    bool addImportance(std::string_view word);
    bool addWeekday(std::string_view word);

    std::set<std::string> mSymbols;
    std::set<indicators::EventImportance> mImportances;
    std::set<int> mWeekdays;
    std::string mPhrase;
};

}  // namespace mobile
