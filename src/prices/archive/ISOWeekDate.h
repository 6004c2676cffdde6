// A week of ISO 8601: Monday to Sunday, counted in the year that holds its Thursday.
#pragma once

#include <chrono>

#include "base/CivilTime.h"

namespace prices {

struct ISOWeekDate {
    int year = 0;
    int weekNumber = 0;  // 1 to 53

    static ISOWeekDate getWeekDate(base::CivilTime date) {
        const auto thursday = date.startOfDay() + std::chrono::days(3 - (date.weekday() + 6) % 7);
        const int year = thursday.fields().year;
        return {year, static_cast<int>((thursday - base::CivilTime::of(year, 1, 1)) / std::chrono::weeks(1)) + 1};
    }
};

}  // namespace prices
