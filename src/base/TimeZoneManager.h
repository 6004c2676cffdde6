// Shifts clock readings between UTC, the zones of the trading servers, the device's zone and financial time.
// It carries its own rules for the market zones, so it doesn't depend on what the device knows about them.
#pragma once

#include <array>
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

    static bool isKnown(std::string_view zone);
    // Minutes east of UTC at that moment. Names are compared exactly; an unknown zone has offset 0.
    int getTimeZoneOffset(CivilTime utc, std::string_view zone) const;
    CivilTime convertUTCToTimeZone(CivilTime utc, std::string_view zone) const;
    // A time that occurs twice at a daylight-saving change gives the first occurrence; a skipped one counts as
    // daylight time.
    CivilTime convertTimeZoneToUTC(CivilTime zoneTime, std::string_view zone) const;

    // Converts an instant to its UTC reading and back. Despite the names, neither uses the device's zone.
    CivilTime convertLocalTimeZoneToUTC(Instant instant) const;
    Instant convertUTCToLocalTimeZone(CivilTime utc) const;

    // Financial time counts from the end of the trading day, of which only the time of day is used:
    // with an end at 17:00 the clock's 17:00 is 00:00 of the next financial day.
    CivilTime convertUTCToFinancialTime(CivilTime time, CivilTime tradingDayEnd) const;
    CivilTime convertFinancialTimeToUTC(CivilTime time, CivilTime tradingDayEnd) const;

    // Converts a UTC reading to the device's local time, and back.
    CivilTime convertUTCToDeviceTime(CivilTime utc) const;
    CivilTime convertDeviceTimeToUTC(CivilTime deviceTime) const;
    // The device keeps its zone until this reads it again. True if it has changed since the last call.
    bool updateDeviceZone();
    // The device's local time now: from the current context's `Loop`, or else from the system clock.
    CivilTime deviceTime() const;

private:
    using Readings = std::array<CivilTime, 12>;
    Readings deviceReadings() const;

    Readings mDeviceReadings = deviceReadings();
};

}  // namespace base
