#include "prices/session/TradingDayOffset.h"

#include <algorithm>

#include "base/TimeZoneManager.h"
#include "model/TradingProperties.h"
#include "prices/Period.h"

namespace prices {
namespace {

int dayBeginOffsetOf(const model::TradingProperties& properties) {
    if (std::ranges::count(properties.getPropertyStr("END_TRADING_DAY"), ':') != 2) return -7;

    // The end is a UTC time, so it needs the UTC date: the device's may be on the other side of a clock change.
    const auto& zones = base::TimeZoneManager::instance();
    const auto end = properties.tradingDayEnd();
    const auto utc = zones.convertDeviceTimeToUTC(zones.deviceTime()).startOfDay() + (end - end.startOfDay());
    const auto onServer = zones.convertUTCToTimeZone(utc, properties.serverTimeZone());
    const int hour = onServer.fields().hour;
    const bool beginsTheDayBefore = onServer < utc || hour >= 12;
    return beginsTheDayBefore ? hour - 24 : hour;
}

}  // namespace

void setTradingDayOffset(const model::TradingProperties& properties) {
    Period::setTradingTimeOffsets(dayBeginOffsetOf(properties), Period::TradingWeekBeginOffset());
}

}  // namespace prices
