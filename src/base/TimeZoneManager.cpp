/*
 * Converts between UTC, the clocks of the zones in a fixed table, a financial clock and the
 * device's clock. For a table zone, `findZone` picks the row, `transitionOf` dates the two clock
 * changes of the year, `isDaylight` decides the season, and the bias functions turn that into
 * minutes. An unknown zone is treated as UTC. The device's clock uses the C library's zone
 * instead, which `updateDeviceZone` refreshes, so it has to run before conversions can follow a
 * new device zone.
 */
#include "base/TimeZoneManager.h"

#include <algorithm>
#include <array>
#include <chrono>
#include <ctime>

#include "base/Context.h"
#include "base/Loop.h"

namespace base {

namespace {

using std::chrono::minutes;

// The weekday of a month on which a clock is moved: the first to fourth such day, or the last one.
struct WatchMoveDate {
    int month = 0;
    int dayOfWeek = 0;  // 0 is Sunday
    int weekIndex = 0;
    int hour = 0;
};

// A marker rather than a count: the last such weekday may be the fourth or the fifth.
constexpr int LastWeekOfMonth = 5;

// All biases are what is added to the zone's clock to get UTC.
struct TimeZoneInfo {
    std::string_view name;
    minutes bias;
    // Added to `bias` in the daylight season: 300 - 60 = 240 minutes for `ZONE_EST`.
    minutes daylightBias;
    WatchMoveDate daylightDate;  // on the standard clock
    WatchMoveDate standardDate;  // on the daylight clock
};

// The dates read month, weekday, week, hour: {3, 0, 2, 2} is the second Sunday of March at 2:00.
// Zones without daylight time leave them zero.
constexpr std::array zoneTable{
    TimeZoneInfo{TimeZoneManager::ZONE_EST, minutes(300), minutes(-60), {3, 0, 2, 2}, {11, 0, 1, 2}},
    TimeZoneInfo{TimeZoneManager::ZONE_TOKIO, minutes(-540), minutes(0), {}, {}},
    TimeZoneInfo{TimeZoneManager::ZONE_HONGKONG, minutes(-480), minutes(0), {}, {}},
    TimeZoneInfo{TimeZoneManager::ZONE_LONDON,
                 minutes(0),
                 minutes(-60),
                 {3, 0, LastWeekOfMonth, 1},
                 {10, 0, LastWeekOfMonth, 2}},
    TimeZoneInfo{"Australia/Sydney", minutes(-600), minutes(-60), {10, 0, 1, 2}, {4, 0, 1, 2}},
};

const TimeZoneInfo* findZone(std::string_view name) {
    const auto found = std::ranges::find(zoneTable, name, &TimeZoneInfo::name);
    return found == zoneTable.end() ? nullptr : &*found;
}

CivilTime transitionOf(const WatchMoveDate& date, int year) {
    if (date.weekIndex == LastWeekOfMonth) {
        // Counts back one to seven days from the first of the next month. For March 2026, 1 April
        // is a Wednesday (3), so `back` is 9 % 7 + 1 = 3 and day -2 of April is Sunday, 29 March.
        // This relies on `CivilTime::of` accepting days below 1.
        const int weekday = CivilTime::of(year, date.month + 1, 1).weekday();
        const int back = (weekday - date.dayOfWeek + 6) % 7 + 1;
        return CivilTime::of(year, date.month + 1, 1 - back, date.hour);
    }
    const int weekday = CivilTime::of(year, date.month, 1).weekday();
    // Adding 7 keeps the remainder from going negative. 1 March 2025 is a Saturday (6), so the
    // first Sunday is 1 + 1 = 2 and the second is the 9th.
    const int first = 1 + (date.dayOfWeek - weekday + 7) % 7;
    return CivilTime::of(year, date.month, first + 7 * (date.weekIndex - 1), date.hour);
}

// Each season's change is judged on the clock that is in force before it.
bool isDaylight(const TimeZoneInfo& zone, int year, CivilTime standardClock, CivilTime daylightClock) {
    using namespace std::chrono_literals;
    // Must come first, because the zero dates of such zones are no valid input for `transitionOf`.
    if (zone.daylightBias == minutes(0)) return false;
    const auto begin = transitionOf(zone.daylightDate, year);
    const auto end = transitionOf(zone.standardDate, year);
    const bool spansNewYear = end < begin;
    // Server times come without milliseconds and late: just before a change counts as after it.
    if (spansNewYear && std::chrono::abs(standardClock - begin) < 500ms) return true;
    if (!spansNewYear && std::chrono::abs(daylightClock - end) < 500ms) return false;
    // With a start in October and an end in April, January lies before the end and December after
    // the start, so either condition suffices; July meets neither.
    if (spansNewYear) return standardClock >= begin || daylightClock < end;
    return standardClock >= begin && daylightClock < end;
}

minutes biasAtUTC(const TimeZoneInfo& zone, CivilTime utc) {
    // The season is still unknown, so both possible clocks are passed. For `ZONE_EST`, 7:00 UTC on
    // 8 March 2026 is 2:00 standard time, exactly the change, so the bias is already 240.
    const bool daylight =
        isDaylight(zone, utc.fields().year, utc - zone.bias, utc - (zone.bias + zone.daylightBias));
    return zone.bias + (daylight ? zone.daylightBias : minutes(0));
}

minutes biasAtClock(const TimeZoneInfo& zone, CivilTime clock) {
    // One reading has to serve as both clocks. In `ZONE_EST`, 1:30 on 1 November 2026 occurs twice
    // and is taken as the first, in daylight time.
    return zone.bias + (isDaylight(zone, clock.fields().year, clock, clock) ? zone.daylightBias : minutes(0));
}

std::chrono::milliseconds financialShift(CivilTime tradingDayEnd) {
    using namespace std::chrono_literals;
    const auto end = tradingDayEnd.fields();
    // Moves the end of the trading day to midnight: with an end at 22:00 the shift is two hours,
    // so 22:00 becomes 0:00 of the next date. Only the time of day counts, not the date.
    return 24h - std::chrono::hours(end.hour) - minutes(end.minute) - std::chrono::seconds(end.second);
}

}  // namespace

TimeZoneManager& TimeZoneManager::instance() { return Context::current().get<TimeZoneManager>(); }

bool TimeZoneManager::isKnown(std::string_view zone) { return findZone(zone) != nullptr; }

int TimeZoneManager::getTimeZoneOffset(CivilTime utc, std::string_view zone) const {
    const auto* info = findZone(zone);
    // The sign flips, since a bias leads to UTC and an offset away from it: 240 becomes -240.
    return info ? static_cast<int>(-biasAtUTC(*info, utc).count()) : 0;
}

CivilTime TimeZoneManager::convertUTCToTimeZone(CivilTime utc, std::string_view zone) const {
    return utc + minutes(getTimeZoneOffset(utc, zone));
}

CivilTime TimeZoneManager::convertTimeZoneToUTC(CivilTime zoneTime, std::string_view zone) const {
    const auto* info = findZone(zone);
    return info ? zoneTime + biasAtClock(*info, zoneTime) : zoneTime;
}

CivilTime TimeZoneManager::convertLocalTimeZoneToUTC(Instant instant) const {
    // No zone is applied; the milliseconds are carried over unchanged.
    return CivilTime(instant.time_since_epoch().count());
}

Instant TimeZoneManager::convertUTCToLocalTimeZone(CivilTime utc) const {
    return Instant(std::chrono::milliseconds(utc.milliseconds()));
}

CivilTime TimeZoneManager::convertUTCToFinancialTime(CivilTime time, CivilTime tradingDayEnd) const {
    return time + financialShift(tradingDayEnd);
}

CivilTime TimeZoneManager::convertFinancialTimeToUTC(CivilTime time, CivilTime tradingDayEnd) const {
    return time - financialShift(tradingDayEnd);
}

CivilTime TimeZoneManager::convertUTCToDeviceTime(CivilTime utc) const {
    // Rounding down keeps the millisecond part between 0 and 999 before 1970 too: -1500 ms becomes
    // -2 s and 500 ms.
    const auto whole = std::chrono::floor<std::chrono::seconds>(std::chrono::milliseconds(utc.milliseconds()));
    const auto seconds = static_cast<std::time_t>(whole.count());
    std::tm local{};
    if (!localtime_r(&seconds, &local)) return utc;
    const auto millisecond = static_cast<int>(utc.milliseconds() - whole.count() * 1000);
    return CivilTime::of(local.tm_year + 1900, local.tm_mon + 1, local.tm_mday, local.tm_hour, local.tm_min,
                         local.tm_sec, millisecond);
}

CivilTime TimeZoneManager::convertDeviceTimeToUTC(CivilTime deviceTime) const {
    const auto fields = deviceTime.fields();
    std::tm local{};
    local.tm_year = fields.year - 1900;
    local.tm_mon = fields.month - 1;
    local.tm_mday = fields.day;
    local.tm_hour = fields.hour;
    local.tm_min = fields.minute;
    local.tm_sec = fields.second;
    // Lets `mktime` work out whether daylight time applies on that date.
    local.tm_isdst = -1;
    return CivilTime(static_cast<std::int64_t>(std::mktime(&local)) * 1000 + fields.millisecond);
}

// Without `tzset`, `localtime_r` stays in the old zone, while `mktime` notices the new one.
bool TimeZoneManager::updateDeviceZone() {
    tzset();
    // Taken after `tzset`, so these readings already use the new zone; they are stored for the
    // next comparison.
    const auto readings = deviceReadings();
    return std::exchange(mDeviceReadings, readings) != readings;
}

// Of one moment in each month of a year: zones that agree in all of them need no distinction.
TimeZoneManager::Readings TimeZoneManager::deviceReadings() const {
    Readings readings;
    for (int month = 0; month < std::ssize(readings); ++month)
        readings[month] = convertUTCToDeviceTime(CivilTime::of(2026, month + 1, 15));
    return readings;
}

CivilTime TimeZoneManager::deviceTime() const {
    // A loop in the current context supplies the time, so this agrees with the loop's clock; the
    // system clock serves only without one.
    const auto* loop = Context::current().find<Loop>();
    const auto now =
        loop ? loop->wallClock() : std::chrono::floor<std::chrono::milliseconds>(std::chrono::system_clock::now());
    return convertUTCToDeviceTime(convertLocalTimeZoneToUTC(now));
}

}  // namespace base
