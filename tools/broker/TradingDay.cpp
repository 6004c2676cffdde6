#include "broker/TradingDay.h"

#include <chrono>

#include "base/Convertor.h"
#include "base/TimeZoneManager.h"

namespace broker {

namespace {

using namespace std::chrono_literals;

// The broker has no context to take the shared one from. It is created late, because it reads the device's zone.
const base::TimeZoneManager& zones() {
    static const base::TimeZoneManager all;
    return all;
}
constexpr auto newYork = base::TimeZoneManager::ZONE_EST;

}  // namespace

base::CivilTime utcOf(base::Instant time) { return zones().convertLocalTimeZoneToUTC(time); }

base::Instant fromNewYorkTime(base::CivilTime time) {
    return zones().convertUTCToLocalTimeZone(zones().convertTimeZoneToUTC(time, newYork));
}

std::int64_t tradingDay(base::Instant time) {
    return (zones().convertUTCToTimeZone(utcOf(time), newYork) + 7h - base::CivilTime()) / 24h;
}

base::Instant beginOfTradingDay(std::int64_t day) { return fromNewYorkTime(base::CivilTime() + (day * 24h - 7h)); }

int daysSinceMonday(std::int64_t day) { return static_cast<int>((day + 3) % 7); }  // 1970 began on a Thursday

std::string endOfTradingDayText(base::Instant time) {
    return base::Convertor::toDateTimeString(utcOf(fromNewYorkTime(utcOf(time).startOfDay() + 17h)), "JJ:NN:SS");
}

}  // namespace broker
