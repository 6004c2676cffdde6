#include "prices/session/TradingDayOffset.h"

#include <algorithm>

#include "base/TimeZoneManager.h"
#include "model/TradingProperties.h"
#include "prices/Period.h"

namespace prices {
namespace {

int dayBeginOffsetOf(const model::TradingProperties& properties) {
    if (std::ranges::count(properties.getPropertyStr("END_TRADING_DAY"), ':') != 2) return -7;

    const auto utc = properties.tradingDayEnd();
    const auto onServer = base::TimeZoneManager::instance().convertUTCToTimeZone(utc, properties.serverTimeZone());
    const int hour = onServer.fields().hour;
    const bool beginsTheDayBefore = onServer < utc || hour >= 12;
    return beginsTheDayBefore ? hour - 24 : hour;
}

}  // namespace

void setTradingDayOffset(const model::TradingProperties& properties) {
    Period::setTradingTimeOffsets(dayBeginOffsetOf(properties), Period::TradingWeekBeginOffset());
}

}  // namespace prices
