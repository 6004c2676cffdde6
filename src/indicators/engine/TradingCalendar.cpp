#include "indicators/engine/TradingCalendar.h"

namespace indicators {

Candle getcandle(const prices::Period& size, base::CivilTime date) {
    const auto start = size.getPeriodStartServer(date);
    if (size.duration() > 0) return {start, start + std::chrono::milliseconds(size.duration())};

    // Months differ in length: take the start of the candle that contains a date a little past the longest one.
    const int months = size.getUnit() == prices::PeriodUnit::YEAR ? 12 : size.getLength();
    return {start, size.getPeriodStartServer(start + std::chrono::days(31 * months + 1))};
}

std::optional<base::CivilTime> isnontrading(base::CivilTime date) {
    constexpr int sunday = 0;
    constexpr int saturday = 6;
    const std::chrono::hours offset(prices::Period::TradingDayBeginOffset());
    const auto tradingDay = (date - offset).startOfDay();
    if (tradingDay.weekday() == saturday) return tradingDay + offset;
    if (tradingDay.weekday() == sunday) return tradingDay - std::chrono::days(1) + offset;
    return std::nullopt;
}

}  // namespace indicators
