// Statistics over a range of a stream, and the steps of the two recursive averages.
//
// Periods that were never written count as 0. A range that reaches outside the stream gives not-a-number.
#pragma once

#include "indicators/engine/LuaHistoryBridge.h"
#include "indicators/engine/PeriodRange.h"

namespace indicators::mathex {

// These three give 0 for an empty range. Over equal values the mean is exact, so that the deviations are exactly 0.
double sum(const Stream& stream, PeriodRange range);
double avg(const Stream& stream, PeriodRange range);
double stdev(const Stream& stream, PeriodRange range);  // of the population

double meandev(const Stream& stream, PeriodRange range);  // the mean absolute deviation from the mean
double lwma(const Stream& stream, PeriodRange range);     // weights 1 to n, the newest period weighing most

// The least-squares line: its value at the last period, and its slope. Through one value it is horizontal.
double lreg(const Stream& stream, PeriodRange range);
double lregSlope(const Stream& stream, PeriodRange range);

// Of equal values the earliest counts. An empty range gives 0 at period -1.
struct Extreme {
    double value = 0;
    int period = -1;
};
Extreme min(const Stream& stream, PeriodRange range);
Extreme max(const Stream& stream, PeriodRange range);

struct Extremes {
    Extreme low, high;
};
Extremes minmax(const Stream& stream, PeriodRange range);
Extremes minmax(const History& history, PeriodRange range);  // of bars: the lowest low and the highest high

// The value of a recursive average at period p. Where the period before has none, at the start or after a gap in
// the input, the average starts afresh.

// Exponential, with the factor 2 / (n + 1). It starts with the input itself.
inline double exponential(const Stream& average, int p, double input, int n) {
    const double k = 2.0 / (n + 1);
    return average.hasData(p - 1) ? (1 - k) * average[p - 1] + k * input : input;
}

// The number of periods for which it depends too much on its first input to be drawn.
constexpr int exponentialWarmUp(int n) { return n * 3 / 2; }

// Wilder's smoothing, with the factor 1 / n. It starts with the mean of the last n inputs.
inline double smoothed(const Stream& average, int p, const Stream& input, int n) {
    return average.hasData(p - 1) ? (average[p - 1] * (n - 1) + input[p]) / n : avg(input, rangeTo(p, n));
}

}  // namespace indicators::mathex
