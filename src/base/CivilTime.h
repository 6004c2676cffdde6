// A clock reading from year to millisecond, without a zone. The comment at each field of this type names its clock
// (the server's, UTC, the trader's); only TimeZoneManager converts between clocks.
#pragma once

#include <chrono>
#include <compare>
#include <cstdint>
#include <optional>

namespace base {

class CivilTime {
public:
    // month 1 to 12, day 1 to 31; weekday 0 (Sunday) to 6
    struct Fields {
        int year = 1970, month = 1, day = 1, hour = 0, minute = 0, second = 0, millisecond = 0;
        friend bool operator==(const Fields&, const Fields&) = default;
    };

    constexpr CivilTime() = default;  // 1970-01-01 00:00
    constexpr explicit CivilTime(std::int64_t milliseconds) : mMilliseconds(milliseconds) {}

    // Fields out of their range carry over: month 13 is January of the next year, day 0 the last of the month
    // before.
    static CivilTime of(int year, int month, int day, int hour = 0, int minute = 0, int second = 0,
                        int millisecond = 0);
    // Like `of`, but nullopt if a field is out of range. Use it for dates from outside.
    static std::optional<CivilTime> ofValid(const Fields& fields);

    // Since 1970-01-01 00:00 on the same clock.
    constexpr std::int64_t milliseconds() const { return mMilliseconds; }
    Fields fields() const;
    int weekday() const;
    CivilTime startOfDay() const;

    friend constexpr auto operator<=>(const CivilTime&, const CivilTime&) = default;
    friend constexpr CivilTime operator+(CivilTime time, std::chrono::milliseconds by) {
        return CivilTime(time.mMilliseconds + by.count());
    }
    friend constexpr CivilTime operator-(CivilTime time, std::chrono::milliseconds by) {
        return CivilTime(time.mMilliseconds - by.count());
    }
    friend constexpr std::chrono::milliseconds operator-(CivilTime a, CivilTime b) {
        return std::chrono::milliseconds(a.mMilliseconds - b.mMilliseconds);
    }

private:
    std::int64_t mMilliseconds = 0;
};

}  // namespace base
