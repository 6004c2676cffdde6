// Shifts clock readings between UTC, the zones of the trading servers, the device's zone and financial time.
// It carries its own rules for the market zones, so it doesn't depend on what the device knows about them.
#pragma once

#include <string_view>

#include "base/CivilTime.h"
#include "base/Instant.h"

namespace base {

class TimeZoneManager {
public:
    static constexpr std::string_view ZONE_EST = "America/New_York";
    static constexpr std::string_view ZONE_TOKIO = "Asia/Tokyo";
    static constexpr std::string_view ZONE_HONGKONG = "Asia/Hong_Kong";
    static constexpr std::string_view ZONE_LONDON = "Europe/London";

    static TimeZoneManager& instance();

    // Minutes east of UTC at that moment. Names are compared exactly; an unknown zone has offset 0.
    int getTimeZoneOffset(CivilTime utc, std::string_view zone) const;
    CivilTime convertUTCToTimeZone(CivilTime utc, std::string_view zone) const;
    // Of a reading that the clock shows twice, the first moment counts; one that it skips counts as daylight time.
    CivilTime convertTimeZoneToUTC(CivilTime zoneTime, std::string_view zone) const;

    // An instant's UTC reading and back. Despite the names neither asks for the device's zone.
    CivilTime convertLocalTimeZoneToUTC(Instant instant) const;
    Instant convertUTCToLocalTimeZone(CivilTime utc) const;

    // Financial time counts from the end of the trading day, of which only the time of day is used:
    // with an end at 17:00 the clock's 17:00 is 00:00 of the next financial day.
    CivilTime convertUTCToFinancialTime(CivilTime time, CivilTime tradingDayEnd) const;
    CivilTime convertFinancialTimeToUTC(CivilTime time, CivilTime tradingDayEnd) const;

    // What the device's own clock shows at that UTC reading, and back.
    CivilTime convertUTCToDeviceTime(CivilTime utc) const;
    CivilTime convertDeviceTimeToUTC(CivilTime deviceTime) const;
    // What it shows now: by the `Loop` that the current context holds, else by the system's clock.
    CivilTime deviceTime() const;
};

}  // namespace base
