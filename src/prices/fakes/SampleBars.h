// Prices and ready-made histories for tests and benchmarks. Dates are the same in UTC and on the server's clock.
//
//     auto history = sample::barHistory(sample::randomBars(1000));
//     sample::tick(*history, 1.1002);        // changes the last bar
//     sample::newBar(*history, {1.1, 1.2, 1.0, 1.15});
//     sample::prependBars(*history, 300);
#pragma once

#include <memory>
#include <vector>

#include "prices/history/HistoryBarPrice.h"
#include "prices/history/HistoryPrice.h"

namespace prices::sample {

using Bars = std::vector<PriceRecord>;

inline constexpr double spread = 0.0002;  // every ask is its bid plus this

struct Options {
    Period period{1, PeriodUnit::MINUTE};
    base::CivilTime start = base::CivilTime::of(2024, 3, 4, 10);  // a Monday; the first bar contains it
    unsigned seed = 1;
    double price = 1.1;         // the first open of a random walk
    bool skipWeekends = false;  // leaves out Friday 17:00 to Sunday 17:00
};

InstrumentRef instrument();  // "EUR/USD": 5 digits, pip 0.0001

// The start of the period after the one that contains the date. For ticks, one second later.
base::CivilTime nextPeriod(const Period& period, base::CivilTime date);

Bars randomBars(int count, const Options& options = {});  // the same for the same options on every platform
Bars barsOf(const std::vector<Ohlc>& bids, const Options& options = {});  // each with volume 100
Bars barsOfCloses(const std::vector<double>& closes,
                  const Options& options = {});  // each opens at the close before

// Live histories that show the bid. The tick history takes the closes.
std::shared_ptr<HistoryBarPrice> barHistory(const Bars& bars, Period period = {1, PeriodUnit::MINUTE});
std::shared_ptr<HistoryPrice> tickHistory(const Bars& bars);

// For a history that is not empty.
void tick(HistoryBarPrice& history, double bid, double volume = 1);
void newBar(HistoryBarPrice& history, const Ohlc& bid, double volume = 100);
void prependBars(HistoryBarPrice& history, int count, unsigned seed = 2);  // a random walk into the first open

}  // namespace prices::sample
