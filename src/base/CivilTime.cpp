/*
 * Turns calendar fields into one count of milliseconds since 1970 and back, using the calendar of
 * std::chrono. Divisions round down instead of towards zero, so times before 1970 fall on the
 * right day.
 */
#include "base/CivilTime.h"

namespace base {

namespace {

constexpr std::int64_t civilDay = 86'400'000;

// For a positive `b`: -1 ms divided by a day gives -1, the day before 1970-01-01, where plain
// division gives 0.
constexpr std::int64_t civilFloorDiv(std::int64_t a, std::int64_t b) { return a / b - (a % b < 0 ? 1 : 0); }

// Counting in months carries the year: month 13 of 2025 is 2025 * 12 + 12 = 24312, which is
// January 2026. The day is added to the first of that month, so day 0 lands on the day before it.
std::int64_t daysOf(std::int64_t year, std::int64_t month, std::int64_t day) {
    const auto months = year * 12 + (month - 1);
    const std::chrono::year_month_day first{
        std::chrono::year(static_cast<int>(civilFloorDiv(months, 12))),
        std::chrono::month(static_cast<unsigned>(months - civilFloorDiv(months, 12) * 12 + 1)),
        std::chrono::day(1)};
    return std::chrono::sys_days(first).time_since_epoch().count() + day - 1;
}

}  // namespace

CivilTime CivilTime::of(int year, int month, int day, int hour, int minute, int second, int millisecond) {
    return CivilTime(daysOf(year, month, day) * civilDay + hour * std::int64_t{3'600'000} +
                     minute * std::int64_t{60'000} + second * std::int64_t{1000} + millisecond);
}

std::optional<CivilTime> CivilTime::ofValid(const Fields& f) {
    const auto result = of(f.year, f.month, f.day, f.hour, f.minute, f.second, f.millisecond);
    // A field out of range has carried over and reads back differently: February 30 comes back as
    // a day in March.
    if (result.fields() != f) return std::nullopt;
    return result;
}

CivilTime::Fields CivilTime::fields() const {
    const auto days = civilFloorDiv(mMilliseconds, civilDay);
    // From 0 to 86,399,999, also before 1970, so it fits an int.
    const auto rest = static_cast<int>(mMilliseconds - days * civilDay);
    const std::chrono::year_month_day date{std::chrono::sys_days(std::chrono::days(days))};
    return {static_cast<int>(date.year()),
            static_cast<int>(static_cast<unsigned>(date.month())),
            static_cast<int>(static_cast<unsigned>(date.day())),
            rest / 3'600'000,
            rest / 60'000 % 60,
            rest / 1000 % 60,
            rest % 1000};
}

int CivilTime::weekday() const {
    // Day 0, 1970-01-01, was a Thursday, hence the 4. The remainder is negative for earlier days:
    // day -5 gives -1, which becomes 6, a Saturday.
    const auto day = (civilFloorDiv(mMilliseconds, civilDay) + 4) % 7;
    return static_cast<int>(day < 0 ? day + 7 : day);
}

CivilTime CivilTime::startOfDay() const { return CivilTime(civilFloorDiv(mMilliseconds, civilDay) * civilDay); }

}  // namespace base
