// Which events the calendar list hides, and the text under which that is stored, such as "1,0,;NZD,CNY,;false".
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "indicators/data/EventImportance.h"

namespace mobile {

struct CalendarFilter {
    std::vector<indicators::EventImportance> disabledImportance;
    std::vector<std::string> disabledSymbols;
    bool showRemindersOnly = false;

    static CalendarFilter fromString(std::string_view text);  // reads a malformed text as far as it can
    std::string toString() const;
};

}  // namespace mobile
