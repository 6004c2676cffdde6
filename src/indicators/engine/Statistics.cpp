/*
 * Computes sums, averages, deviations, regression values and extremes over a window of a stream's
 * raw values. Each public function turns its range into a span through windowOf, directly or by
 * way of another, and the helpers work on that span without copying it. Ranges that are empty or
 * reach outside the stream are settled in windowOf and the helpers, so the formulas further down
 * need no range checks.
 */
#include "indicators/engine/Statistics.h"

#include <cmath>
#include <functional>
#include <span>

namespace indicators::mathex {

namespace {

using Window = std::span<const double>;

// A range that sticks out yields two not-a-number values, which spread through a sum. It takes two
// because slopeOf answers 0 for fewer than two values and would hide the bad range.
Window windowOf(const Stream& stream, PeriodRange range) {
    static constexpr double outside[]{notANumber, notANumber};
    if (range.count() == 0) return {};
    if (range.first < 0 || range.last >= stream.getRaw().size()) return outside;
    return stream.getRaw().span().subspan(range.first, range.count());
}

double countOf(Window values) { return static_cast<double>(values.size()); }

template <class Term>
double sumOf(Window values, Term term) {
    double total = 0;
    for (const double value : values) total += term(value);
    return total;
}

// Averages the distances from the first value, so equal values add up to exactly 0 and the first
// value comes back without rounding.
double meanOf(Window values) {
    if (values.empty()) return 0;
    return values.front() + sumOf(values, [&](double value) { return value - values.front(); }) / countOf(values);
}

// For 1, 2, 4 the x values are -1, 0, 1 and the distances 0, 1, 3. The covariance is then 3, the
// divisor 3 * 8 / 12 = 2 and the slope 1.5.
double slopeOf(Window values) {
    const double n = countOf(values);
    if (n < 2) return 0;
    double x = -(n - 1) / 2;  // measured from the middle of the window
    const double covariance = sumOf(values, [&](double value) { return x++ * (value - values.front()); });
    return covariance / (n * (n * n - 1) / 12);
}

template <class Better>
Extreme extremeOf(const Stream& stream, PeriodRange range, Better isBetter) {
    const Window values = windowOf(stream, range);
    if (values.empty()) return {};
    Extreme best{values.front(), range.first};
    for (int offset = 1; offset < std::ssize(values); ++offset)
        if (isBetter(values[offset], best.value)) best = {values[offset], range.first + offset};
    return best;
}

}  // namespace

double sum(const Stream& stream, PeriodRange range) { return sumOf(windowOf(stream, range), std::identity()); }

double avg(const Stream& stream, PeriodRange range) { return meanOf(windowOf(stream, range)); }

double stdev(const Stream& stream, PeriodRange range) {
    const Window values = windowOf(stream, range);
    if (values.empty()) return 0;
    const double mean = meanOf(values);
    return std::sqrt(sumOf(values, [&](double value) { return (value - mean) * (value - mean); }) /
                     countOf(values));
}

double meandev(const Stream& stream, PeriodRange range) {
    const Window values = windowOf(stream, range);
    const double mean = meanOf(values);
    return sumOf(values, [&](double value) { return std::abs(value - mean); }) / countOf(values);
}

double lwma(const Stream& stream, PeriodRange range) {
    const Window values = windowOf(stream, range);
    const double n = countOf(values);
    double weight = 0;
    return sumOf(values, [&](double value) { return ++weight * value; }) / (n * (n + 1) / 2);
}

// The line passes through the mean at the middle of the window, and the last period lies (n - 1) /
// 2 steps further: 1, 2, 4 give 7/3 + 1.5 * 1, about 3.83.
double lreg(const Stream& stream, PeriodRange range) {
    const Window values = windowOf(stream, range);
    return meanOf(values) + slopeOf(values) * (countOf(values) - 1) / 2;
}

double lregSlope(const Stream& stream, PeriodRange range) { return slopeOf(windowOf(stream, range)); }

Extreme min(const Stream& stream, PeriodRange range) { return extremeOf(stream, range, std::less()); }

Extreme max(const Stream& stream, PeriodRange range) { return extremeOf(stream, range, std::greater()); }

Extremes minmax(const Stream& stream, PeriodRange range) { return {min(stream, range), max(stream, range)}; }

Extremes minmax(const History& history, PeriodRange range) {
    // The cast picks the stream overload; without it this function would call itself without end.
    if (!history.low) return minmax(static_cast<const Stream&>(history), range);
    return {min(history.low, range), max(history.high, range)};
}

}  // namespace indicators::mathex
