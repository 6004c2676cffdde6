#include "broker/PriceHistory.h"

#include <algorithm>
#include <cmath>

namespace broker {

namespace {

using namespace std::chrono_literals;
using Unit = Period::Unit;

constexpr int looksPerCandle = 24;

// Of one length from the day's begin on.
std::chrono::milliseconds lengthOf(Period period) {
    switch (period.unit) {
        case Unit::tick:
            return 1s;
        case Unit::minute:
            return std::max(period.count, 1) * 1min;
        case Unit::hour:
            return std::max(period.count, 1) * 1h;
        default:
            return 24h;
    }
}

// A month begins with its first trading day.
std::int64_t firstDayOfMonth(std::int64_t day) {
    const std::chrono::year_month_day date{std::chrono::sys_days(std::chrono::days(day))};
    return std::chrono::sys_days(date.year() / date.month() / 1).time_since_epoch().count();
}

// It takes more deals to move a rate for longer, and no candle is like the next.
int volumeOf(base::Instant begin, std::chrono::milliseconds length) {
    const auto minutes = std::max<double>(static_cast<double>(length.count()) / 60'000, 1.0 / 60);
    const auto chance = (begin.time_since_epoch().count() / 1000 * 2654435761u >> 8) % 100;
    return std::max(1, static_cast<int>(std::min(minutes * (40 + static_cast<double>(chance)), 2e9)));
}

}  // namespace

base::Instant beginOfPeriod(base::Instant time, Period period) {
    const auto day = tradingDay(time);
    if (period.unit == Unit::week) return beginOfTradingDay(day - (day + 5) % 7);  // 1970 began on a Thursday
    if (period.unit == Unit::month) return beginOfTradingDay(firstDayOfMonth(day));
    const auto begin = beginOfTradingDay(day);
    const auto length = lengthOf(period);
    return begin + (time - begin) / length * length;
}

std::vector<Candle> PriceHistory::candles(int offerId, Period period, std::optional<base::Instant> from,
                                          std::optional<base::Instant> to, std::size_t most) const {
    const auto now = mLoop.wallClock();
    const auto& quote = mMarket.quote(offerId);
    // Backwards for the begins, since months differ; then forwards, as the past is cheapest to read.
    std::vector<Candle> candles;
    auto end = now;
    for (auto begin = beginOfPeriod(std::min(to.value_or(now), now), period);
         candles.size() < most && (!from || begin >= *from) && begin > base::Instant(0ms);
         begin = beginOfPeriod(begin - 1ms, period))
        candles.push_back({begin});
    std::ranges::reverse(candles);

    auto past = mMarket.past(offerId);
    for (std::size_t i = 0; i < candles.size(); ++i) {
        auto& candle = candles[i];
        end = i + 1 < candles.size() ? candles[i + 1].time : beginOfPeriod(candle.time + 40 * 24h, period);
        if (i + 1 == candles.size() && period.unit != Unit::month)
            end = candle.time + (period.unit == Unit::week ? 7 * 24h : lengthOf(period));
        const auto length = end - candle.time;
        candle.open = candle.high = candle.low = candle.close = past.bid(candle.time);
        candle.spread = quote.ask - quote.bid;
        candle.volume = volumeOf(candle.time, length);
        for (int look = 1; look <= looksPerCandle; ++look) {
            const auto time = candle.time + length * look / looksPerCandle;
            candle.close = time < now ? past.bid(time) : quote.bid;
            candle.high = std::max(candle.high, candle.close);
            candle.low = std::min(candle.low, candle.close);
            if (time >= now) break;
        }
    }
    return candles;
}

}  // namespace broker
