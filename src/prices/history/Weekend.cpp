#include "prices/history/Weekend.h"

#include <chrono>

#include "base/TimeZoneManager.h"

namespace prices {
namespace {

base::CivilTime getEndOfDayUTC(base::CivilTime utc) {
    return base::TimeZoneManager::instance().convertTimeZoneToUTC(utc.startOfDay() + std::chrono::hours(17),
                                                                  base::TimeZoneManager::ZONE_EST);
}

}  // namespace

bool isWeekendDate(PeriodUnit unit, base::CivilTime utc) {
    constexpr int sunday = 0, friday = 5, saturday = 6;
    if (unit > PeriodUnit::DAY) return false;

    const int weekday = utc.weekday();
    if (weekday == saturday) return true;
    if (unit == PeriodUnit::DAY) return weekday == friday;
    if (weekday == friday) return utc >= getEndOfDayUTC(utc);
    return weekday == sunday && utc < getEndOfDayUTC(utc);
}

}  // namespace prices
