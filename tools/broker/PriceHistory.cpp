#include "broker/PriceHistory.h"

#include <algorithm>

#include "broker/history/InventedPast.h"
#include "broker/history/SplitCandle.h"

namespace broker {

namespace {

using namespace std::chrono_literals;
using Unit = Period::Unit;

// The first trading day of the period that contains this day.
std::int64_t firstDayOfPeriod(std::int64_t day, Unit unit) {
    if (unit == Unit::week) return day - (daysSinceMonday(day) + 2) % 7;
    return unit == Unit::month ? day + 1 - (base::CivilTime() + day * 24h).fields().day : day;
}

// `first` is the begin of the period's first trading day.
base::Instant beginWithin(base::Instant first, base::Instant time, Period period) {
    if (period.unit == Unit::tick) return time;
    if (period.unit > Unit::hour) return first;
    const auto length = std::max(period.count, 1) * (period.unit == Unit::hour ? 60min : 1min);
    return time - (time - first) % length;
}

// The pieces of one trading day from which candles of this unit are added up, oldest first.
std::vector<Candle> piecesOf(std::int64_t day, Unit unit, InventedPast& past, const Tape& tape) {
    using enum InventedPast::Detail;
    auto pieces = past.candlesOf(day, unit < Unit::hour ? minutes : unit == Unit::hour ? hours : days);
    const auto recorded = tape.minutes(beginOfTradingDay(day), beginOfTradingDay(day + 1));
    pieces.insert(pieces.end(), recorded.begin(), recorded.end());
    if (unit != Unit::tick) return pieces;

    std::vector<Candle> ticks;
    for (const auto& minute : pieces) {
        auto ofMinute = tape.ticksOf(minute);
        if (ofMinute.empty()) ofMinute = splitIntoTicks(minute);
        ticks.insert(ticks.end(), ofMinute.begin(), ofMinute.end());
    }
    return ticks;
}

// The candles of the trading days from `first` to `last`, which make up one period unless they are one day.
std::vector<Candle> candlesOfDays(std::int64_t first, std::int64_t last, Period period, InventedPast& past,
                                  const Tape& tape) {
    const auto begin = beginOfTradingDay(first);
    std::vector<Candle> candles;
    for (auto day = first; day <= last; ++day) {
        for (auto piece : piecesOf(day, period.unit, past, tape)) {
            piece.time = beginWithin(begin, piece.time, period);
            if (period.unit != Unit::tick && !candles.empty() && candles.back().time == piece.time)
                candles.back().append(piece);
            else
                candles.push_back(piece);
        }
    }
    return candles;
}

}  // namespace

base::Instant beginOfPeriod(base::Instant time, Period period) {
    return beginWithin(beginOfTradingDay(firstDayOfPeriod(tradingDay(time), period.unit)), time, period);
}

std::vector<Candle> PriceHistory::candles(int offerId, Period period, std::optional<base::Instant> from,
                                          std::optional<base::Instant> to, std::size_t most) const {
    const auto& tape = mMarket.tape(offerId);
    InventedPast past(mMarket, offerId);
    const auto now = std::max(mLoop.wallClock(), tape.lastMinute().time + 1min);
    const auto latest = std::clamp(to.value_or(now), base::Instant(), now);
    const auto firstDay = std::max(InventedPast::firstDay, from ? tradingDay(*from) : 0);

    // A week or month that begins before `to` is delivered whole.
    auto last = tradingDay(latest);
    while (firstDayOfPeriod(last + 1, period.unit) <= last) ++last;

    std::vector<Candle> candles;  // newest first
    while (last >= firstDay && candles.size() < most) {
        const auto first = firstDayOfPeriod(last, period.unit);
        const auto ofDays = candlesOfDays(first, last, period, past, tape);
        for (auto candle = ofDays.rbegin(); candle != ofDays.rend() && candles.size() < most; ++candle)
            if (candle->time >= from && candle->time <= latest) candles.push_back(*candle);
        last = first - 1;
    }
    std::ranges::reverse(candles);
    return candles;
}

}  // namespace broker
