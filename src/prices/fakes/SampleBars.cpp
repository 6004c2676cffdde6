/*
 * Builds deterministic price data in two steps: bid bars are made first, from given values or a
 * seeded random walk, and barsOf then dates them period by period and adds the asks. The history
 * helpers feed such records into a history or extend it at either end.
 */
#include "prices/fakes/SampleBars.h"

#include <algorithm>
#include <chrono>
#include <cmath>
#include <random>

namespace prices::sample {
namespace {

using namespace std::chrono_literals;

PriceRecord recordOf(base::CivilTime date, const Ohlc& bid, double volume) {
    return {date, bid, {bid.open + spread, bid.high + spread, bid.low + spread, bid.close + spread}, volume};
}

bool isClosed(base::CivilTime date) {
    // Seven hours move the closed time onto whole days: Friday 17:00 becomes Saturday 00:00 (6),
    // and Sunday 17:00 becomes Monday 00:00 (1), which is open again.
    const int tradingWeekday = (date + 7h).weekday();
    return tradingWeekday == 0 || tradingWeekday == 6;
}

}  // namespace

InstrumentRef instrument() {
    static const auto euro = std::make_shared<const Instrument>("EUR/USD", 5, 0.0001);
    return euro;
}

base::CivilTime nextPeriod(const Period& period, base::CivilTime date) {
    const auto start = period.getPeriodStartServer(date);
    if (period.duration() > 0)
        return period.getPeriodStartServer(start + std::chrono::milliseconds(period.duration()));
    // Months vary in length, so this overshoots and rounds down: 1 February 2024 plus 31 days is 3
    // March, whose month starts on 1 March.
    const int months = period.getUnit() == PeriodUnit::YEAR ? 12 : period.getLength();
    return period.getPeriodStartServer(start + std::chrono::days(31 * months));
}

Bars barsOf(const std::vector<Ohlc>& bids, const Options& options) {
    const bool skips = options.skipWeekends && options.period.getUnit() <= PeriodUnit::DAY;
    Bars bars;
    bars.reserve(bids.size());
    auto date = options.period.getPeriodStartServer(options.start);
    for (const auto& bid : bids) {
        while (skips && isClosed(date)) date = nextPeriod(options.period, date);
        bars.push_back(recordOf(date, bid, 100));
        date = nextPeriod(options.period, date);
    }
    return bars;
}

Bars barsOfCloses(const std::vector<double>& closes, const Options& options) {
    std::vector<Ohlc> bids;
    for (const double close : closes) {
        // The first bar has no predecessor and is flat. Closes of 1.1 and 1.2 give a second bar
        // with open and low 1.1, high and close 1.2.
        const double open = bids.empty() ? close : bids.back().close;
        bids.push_back({open, std::max(open, close), std::min(open, close), close});
    }
    return barsOf(bids, options);
}

Bars randomBars(int count, const Options& options) {
    // The standard fixes the raw output of this generator but not that of its distributions, so
    // the fractions are computed by hand.
    std::mt19937 random(options.seed);
    const auto moved = [&](double price, double from, double to) {
        const double fraction = from + (to - from) * static_cast<double>(random()) / std::mt19937::max();
        return std::round(price * std::exp(fraction) * 1e5) / 1e5;
    };

    std::vector<Ohlc> bids;
    for (double open = options.price; std::ssize(bids) < count; open = bids.back().close) {
        const double close = moved(open, -0.0006, 0.0006);
        // A braced list is evaluated from left to right, so the high is always drawn before the
        // low. Changing the order of draws changes every sample for a given seed.
        bids.push_back(
            {open, moved(std::max(open, close), 0, 0.0003), moved(std::min(open, close), -0.0003, 0), close});
    }
    auto bars = barsOf(bids, options);
    // Volumes from 20 to 219 replace the constant one. They are drawn after the walk, so they do
    // not affect its prices.
    for (auto& bar : bars) bar.volume = static_cast<double>(20 + random() % 200);
    return bars;
}

std::shared_ptr<HistoryBarPrice> barHistory(const Bars& bars, Period period) {
    auto history = std::make_shared<HistoryBarPrice>(instrument(), period, PriceType::BID, true);
    for (const auto& bar : bars) history->addToBack(bar.date, bar);
    return history;
}

std::shared_ptr<HistoryPrice> tickHistory(const Bars& bars) {
    auto history = std::make_shared<HistoryPrice>(instrument(), PriceType::BID, true);
    for (const auto& bar : bars) history->addToBack(bar.date, bar.bid.close, bar.ask.close, bar.volume);
    return history;
}

void tick(HistoryBarPrice& history, double bid, double volume) {
    const auto date = history.getDate(history.getLength() - 1);
    history.addTick(date, date, bid, bid + spread, volume);
}

void newBar(HistoryBarPrice& history, const Ohlc& bid, double volume) {
    const auto date = nextPeriod(history.getGrouping(), history.getDate(history.getLength() - 1));
    history.addToBack(date, recordOf(date, bid, volume));
}

void prependBars(HistoryBarPrice& history, int count, unsigned seed) {
    // Only the prices of these bars are used. A walk of 1.1, 1.1003, 1.0999 is added as a bar from
    // 1.1003 to 1.1 and, before it, one from 1.0999 to 1.1003, so each close meets the next open.
    for (auto bar : randomBars(count, {.seed = seed, .price = history.bidHistory()->getOpen(0)})) {
        std::swap(bar.bid.open, bar.bid.close);  // the walk runs backwards in time
        // One millisecond before the first bar lies in the preceding period, whose start becomes
        // the new date.
        const auto date = history.getGrouping().getPeriodStartServer(history.getDate(0) - 1ms);
        history.addToTop(date, recordOf(date, bar.bid, bar.volume));
    }
}

}  // namespace prices::sample
