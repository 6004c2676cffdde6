/*
 * Builds a trading day's candles backwards from the first recorded minute, so that the invented
 * prices meet the recorded ones. A day is sampled from the market's path, then split into hours,
 * and these into minutes; the finer levels thus always come from the coarser ones. Time along the
 * path is counted in hours of open market.
 */
#include "broker/history/InventedPast.h"

#include <algorithm>
#include <cmath>

#include "broker/history/SplitCandle.h"

namespace broker {

namespace {

using namespace std::chrono_literals;

// How long the market has been open since 1970. The path is read by this clock, so Monday opens at Friday's close.
std::chrono::milliseconds openTimeUntil(base::Instant time) {
    // The week from day 10,959, a Monday, counts 10,959 / 7 * 5 = 7,825 whole days. Its Friday
    // ends at 7,829 days and 24 hours, its Saturday and Sunday stay at 7,830, and the next Monday
    // starts there too. Only differences between two results are used.
    const auto day = tradingDay(time);
    const int weekday = daysSinceMonday(day);
    const auto wholeDays = (day - weekday) / 7 * 5 + std::min(weekday, 5);
    return wholeDays * 24h + (weekday < 5 ? time - beginOfTradingDay(day) : 0ms);
}

}  // namespace

// The tape must have a record and the instrument must be known. The first minute is copied while
// it may still be running; its time, open and spread no longer change.
InventedPast::InventedPast(const Market& market, int offerId)
    : mPath(market.past(offerId)),
      mFirstRecorded(market.tape(offerId).firstMinute()),
      mDigits(findInstrument(offerId)->digits) {}

std::vector<Candle> InventedPast::candlesOf(std::int64_t day, Detail detail) {
    const auto begin = beginOfTradingDay(day);
    const auto end = std::min(begin + 24h, mFirstRecorded.time);  // clocks change only at weekends
    // A day that begins at or after the first recorded minute has no invented part. The day on
    // which recording began is cut off there.
    if (day < firstDay || daysSinceMonday(day) >= 5 || end <= begin) return {};

    std::vector candles{dayCandle(begin, end)};
    if (detail != Detail::days) candles = split(candles, end, 1h);
    if (detail == Detail::minutes) candles = split(candles, end, 1min);
    return candles;
}

Candle InventedPast::dayCandle(base::Instant begin, base::Instant end) {
    const auto length = end - begin;
    const auto age = openTimeUntil(mFirstRecorded.time) - openTimeUntil(begin);
    // Depends on the day alone, so a day keeps its volume when asked for again: 40 to 139 per
    // minute.
    const auto perMinute = 40 + (begin.time_since_epoch() / 24h * 2654435761 >> 8) % 100;
    const double open = bidAtAge(age);
    Candle day{begin, open, open, open, open, mFirstRecorded.spread, static_cast<int>(length / 1min * perMinute)};

    // A whole day gets 12 samples. A shorter one gets finer steps: 8 hours / 48 gives 10 minutes.
    const auto step = length < 24h ? std::clamp<std::chrono::milliseconds>(length / 48, 1min, 30min) : 120min;
    for (std::chrono::milliseconds passed{}; passed < length;) {
        // The last step is cut short, so the close is read exactly at the end.
        passed = std::min<std::chrono::milliseconds>(passed + step, length);
        const double bid = bidAtAge(age - passed);
        day.append({begin, bid, bid, bid, bid});
    }
    // Widens a whole day by a twelfth of its range on both sides: a range of 0.0120 adds 0.0010
    // above and below.
    if (length == 24h) {
        const double scale = std::pow(10, mDigits), wick = (day.high - day.low) / 12;
        day.high = std::round((day.high + wick) * scale) / scale;
        day.low = std::round((day.low - wick) * scale) / scale;
    }
    return day;
}

double InventedPast::bidAtAge(std::chrono::milliseconds age) {
    // Age zero takes the recorded open itself, so the past ends exactly where the tape begins.
    return age == 0ms ? mFirstRecorded.open : mPath.bid(mFirstRecorded.time - age);
}

std::vector<Candle> InventedPast::split(const std::vector<Candle>& candles, base::Instant end,
                                        std::chrono::milliseconds step) const {
    std::vector<Candle> all;
    for (std::size_t i = 0; i < candles.size(); ++i) {
        // Each candle lasts until the next one begins, the last until `end`. If a day is cut off
        // at 10:20, its last hour yields 20 minutes.
        const auto parts =
            splitCandle(candles[i], i + 1 < candles.size() ? candles[i + 1].time : end, step, mDigits);
        all.insert(all.end(), parts.begin(), parts.end());
    }
    return all;
}

}  // namespace broker
