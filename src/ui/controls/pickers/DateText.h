// Dates as a date picker shows them, with the month in the trader's language: "Mar 03, 2014 9:05:00 AM".
#pragma once

#include <string>
#include <string_view>

#include "base/CivilTime.h"

namespace ui {

struct DateText {
    static std::string monthName(int month);  // 1 is "Jan"

    // The mode is "date", "time", or anything else for both. Without the day of the month: "Mar 2014".
    static std::string format(base::CivilTime date, std::string_view displayMode, bool showDate, bool showSeconds);
};

}  // namespace ui
