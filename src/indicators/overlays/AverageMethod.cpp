/*
 * Builds each averaging method as a warm-up count and one or two closures. createAverageMethod()
 * looks the name up in a table and calls the factory found there, which precomputes its constants
 * and captures them by value. Window methods read just the source, while recursive ones also read
 * the average's earlier values through v. Some need intermediate series: these live in scratch
 * streams, filled either by prepare, which has to run at every source period, or inside value
 * itself.
 */
#include "indicators/overlays/AverageMethod.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <numeric>
#include <string>

#include "indicators/engine/Statistics.h"

namespace indicators::overlays {

namespace {

// In all of these, x is the source, n the period count, v the average itself and p the period.

using Statistic = double (*)(const Stream&, PeriodRange);

// Turns a function over a window into a method. A full window of n values first exists n - 1
// periods after the source starts, so n = 20 gives a warm-up of 19.
template <Statistic statistic>
AverageMethod overWindow(AverageServices&, const Stream& x, int n) {
    return {n - 1, [=](const Stream&, int p) { return statistic(x, rangeTo(p, n)); }};
}

// Logarithms keep the product of a long window from overflowing.
double geometricMean(const Stream& x, PeriodRange range) {
    // For 2 and 8 the logarithms sum to ln 16, half of that is ln 4, and the result is 4. A zero
    // in the window adds minus infinity, which exp() turns back into 0.
    double logarithms = 0;
    bool isNegative = false;
    for (int p = range.first; p <= range.last; ++p) {
        logarithms += std::log(std::abs(x[p]));
        // Flips at each negative value, so it ends true when the product is negative. The power
        // below is then not a number for a window longer than 1.
        isNegative ^= x[p] < 0;
    }
    return std::exp(logarithms / range.count()) * std::pow(isNegative ? -1.0 : 1.0, 1.0 / range.count());
}

double slopePlusMean(const Stream& x, PeriodRange range) {
    return mathex::lregSlope(x, range) + mathex::avg(x, range);
}

double betweenSlopeAndRegression(const Stream& x, PeriodRange range) {
    return (slopePlusMean(x, range) + mathex::lreg(x, range)) / 2;
}

AverageMethod exponentialMethod(AverageServices&, const Stream& x, int n) {
    return {0, [=](const Stream& v, int p) { return mathex::exponential(v, p, x[p], n); }};
}

AverageMethod smoothedMethod(AverageServices&, const Stream& x, int n) {
    return {n - 1, [=](const Stream& v, int p) { return mathex::smoothed(v, p, x, n); }};
}

// Shares the formula of smoothedMethod() but starts n - 1 periods later: for n = 14 at 26 instead
// of 13.
AverageMethod wilderMethod(AverageServices& services, const Stream& x, int n) {
    return {2 * n - 2, smoothedMethod(services, x, n).value};
}

AverageMethod sineMethod(AverageServices&, const Stream& x, int n) {
    std::vector<double> weights(n);
    // Dividing by n + 1 keeps both end weights above zero. For n = 3 the weights are 0.707, 1 and
    // 0.707, so the middle of the window counts most.
    for (int age = 0; age < n; ++age) weights[age] = std::sin(std::numbers::pi * (age + 1) / (n + 1));
    const double total = std::accumulate(weights.begin(), weights.end(), 0.0);
    return {n - 1, [=](const Stream&, int p) {
                double sum = 0;
                for (int age = 0; age < n; ++age) sum += weights[age] * x[p - age];
                return sum / total;
            }};
}

AverageMethod meanOfMeans(AverageServices& services, const Stream& x, int inner, int outer) {
    Output means = services.addScratchStream();
    // The first full inner mean exists after inner - 1 periods, and the outer window needs outer -
    // 1 more. Windows of 11 and 11 therefore start at 20.
    return {inner + outer - 2, [=](const Stream&, int p) { return mathex::avg(means, rangeTo(p, outer)); },
            [=](int p) mutable { means.set(p, mathex::avg(x, rangeTo(p, inner))); }};
}

AverageMethod triangularMethod(AverageServices& services, const Stream& x, int n) {
    return meanOfMeans(services, x, n / 2 + 1, n / 2 + 1);
}

// Differs from triangularMethod() for even n alone: n = 20 gives windows of 10 and 11 instead of
// 11 and 11, while n = 5 gives 3 and 3 in both.
AverageMethod generalTriangularMethod(AverageServices& services, const Stream& x, int n) {
    return meanOfMeans(services, x, (n + 1) / 2, n / 2 + 1);
}

AverageMethod hullMethod(AverageServices& services, const Stream& x, int n) {
    // Below 4 the final window would be empty: n = 3 gives a root of 1 - 1 = 0, while n = 4 gives
    // 1.
    services.check(n >= 4, "assert_required_periods_min");
    const int root = static_cast<int>(std::sqrt(n)) - 1;
    Output lead = services.addScratchStream();
    // The lead series is complete from n - 1 on, and smoothing it takes root - 1 periods more. For
    // n = 20 the root is 3 and the average starts at 21.
    return {n + root - 2, [=](const Stream&, int p) { return mathex::lwma(lead, rangeTo(p, root)); },
            [=](int p) mutable {
                // Doubling the faster average and taking off the slower one pushes the series
                // ahead of the trend, which offsets the delay of the smoothing that follows.
                lead.set(p, 2 * mathex::lwma(x, rangeTo(p, n / 2)) - mathex::lwma(x, rangeTo(p, n)));
            }};
}

AverageMethod zeroLagMethod(AverageServices&, const Stream& x, int n) {
    const int lag = n / 2;
    // The warm-up equals the lag so that x[p - lag] never reaches before the source. A rise from
    // 100 to 110 over the lag feeds 120 into the smoothing.
    return {lag, [=](const Stream& v, int p) {
                return v.hasData(p - 1) ? mathex::exponential(v, p, 2 * x[p] - x[p - lag], n) : x[p];
            }};
}

// The double exponential average, applied to its own result `stages` times in all.
template <int stages>
AverageMethod doubleExponentialMethod(AverageServices& services, const Stream& x, int n) {
    std::vector<std::pair<Output, Output>> averages(stages);
    for (auto& pair : averages) pair = {services.addScratchStream(), services.addScratchStream()};
    return {0, [=](const Stream&, int p) mutable {
                double value = x[p];
                for (auto& [once, twice] : averages) {
                    // The order is fixed: the second smoothing reads the first one's result at the
                    // same period, and the next stage takes this stage's value as input. That is
                    // why the streams are filled here and not in prepare.
                    once.set(p, mathex::exponential(once, p, value, n));
                    twice.set(p, mathex::exponential(twice, p, once[p], n));
                    value = 2 * once[p] - twice[p];
                }
                return value;
            }};
}

// True while a recursion has fewer than `count` results to build on: at its start, and after a gap in the source.
bool isStarting(const Stream& v, int p, int count) {
    // One missing value among the last `count` is enough, so after a gap a recursion restarts and
    // stays in its starting phase for `count` periods.
    for (int age = 1; age <= count; ++age)
        if (!v.hasData(p - age)) return true;
    return false;
}

AverageMethod instantaneousTrendMethod(AverageServices&, const Stream& x, int n) {
    const double a = 2.0 / (n + 1);
    return {2, [=](const Stream& v, int p) {
                // The first eight results are a weighted mean of three prices, which gives the
                // recursion a settled base. The warm-up of 2 covers x[p - 2].
                if (isStarting(v, p, 8)) return (x[p] + 2 * x[p - 1] + x[p - 2]) / 4;
                // The five factors add up to 1, so a constant price gives a constant average.
                return (a - a * a / 4) * x[p] + a * a / 2 * x[p - 1] - (a - 3 * a * a / 4) * x[p - 2] +
                       2 * (1 - a) * v[p - 1] - (1 - a) * (1 - a) * v[p - 2];
            }};
}

AverageMethod regularizedMethod(AverageServices&, const Stream& x, int n) {
    return {0, [=](const Stream& v, int p) {
                if (isStarting(v, p, 3)) return x[p];
                // Blends the exponential average with a straight continuation of the last step.
                // Earlier values 10 and 11 continue to 12; with an exponential value of 11.4 the
                // result is (11.4 + 6) / 1.5 = 11.6.
                return (mathex::exponential(v, p, x[p], n) + 0.5 * (2 * v[p - 1] - v[p - 2])) / 1.5;
            }};
}

AverageMethod jurikMethod(AverageServices& services, const Stream& x, int n) {
    // Grows towards 1 with n, which means more smoothing. For n = 1 it is 0 and beta is 1, and the
    // average then equals the source.
    const double alpha = 0.45 * (n - 1) / (0.45 * (n - 1) + 2);
    const double beta = 1 - alpha;
    Output level = services.addScratchStream(), lag = services.addScratchStream(),
           step = services.addScratchStream();
    return {0, [=](const Stream& v, int p) mutable {
                // Decided once for all three streams, so they start again together. Each set()
                // below uses results of the ones before it, so their order must stay.
                const bool starts = isStarting(v, p, 3);
                level.set(p, starts ? x[p] : beta * x[p] + alpha * level[p - 1]);
                lag.set(p, starts ? 0 : beta * (x[p] - level[p]) + alpha * lag[p - 1]);
                step.set(p,
                         starts ? 0 : beta * beta * (level[p] + lag[p] - v[p - 1]) + alpha * alpha * step[p - 1]);
                return starts ? x[p] : v[p - 1] + step[p];
            }};
}

AverageMethod kaufmanMethod(AverageServices& services, const Stream&, int n) {
    // The nested indicator does the work and already has the source, which is why that parameter
    // has no name here.
    return {n, [kama = services.nest("KAMA", n)](const Stream&, int p) mutable { return kama.compute(p); }};
}

struct MethodRow {
    std::string_view name;
    AverageMethod (*create)(AverageServices&, const Stream&, int);
};

// The names are what users choose and what callers such as the averages band pass on, and the
// order is the order of the choices offered. Each name must be unique, since the lookup takes the
// first match.
constexpr MethodRow methodRows[]{
    {"MVA", overWindow<mathex::avg>},
    {"EMA", exponentialMethod},
    {"Wilder", wilderMethod},
    {"LWMA", overWindow<mathex::lwma>},
    {"SineWMA", sineMethod},
    {"TriMA", triangularMethod},
    {"LSMA", overWindow<mathex::lreg>},
    {"SMMA", smoothedMethod},
    {"HMA", hullMethod},
    {"ZeroLagEMA", zeroLagMethod},
    {"DEMA", doubleExponentialMethod<1>},
    {"T3", doubleExponentialMethod<3>},
    {"ITrend", instantaneousTrendMethod},
    {"GeoMean", overWindow<geometricMean>},
    {"REMA", regularizedMethod},
    {"ILRS", overWindow<slopePlusMean>},
    {"IE/2", overWindow<betweenSlopeAndRegression>},
    {"TriMAgen", generalTriangularMethod},
    {"JSmooth", jurikMethod},
    {"KAMA", kaufmanMethod},
};

}  // namespace

std::vector<Alternative> averageMethodChoices() {
    std::vector<Alternative> choices;
    for (const auto& row : methodRows) choices.push_back({row.name});
    return choices;
}

AverageMethod createAverageMethod(std::string_view name, AverageServices& services, const Stream& source,
                                  int periods) {
    const auto row = std::ranges::find(methodRows, name, &MethodRow::name);
    // Has to stand before the row is used: for an unknown name it points past the table, and the
    // exception from check() keeps it from being dereferenced.
    services.check(row != std::end(methodRows), "The method " + std::string(name) + " is unknown");
    return row->create(services, source, periods);
}

}  // namespace indicators::overlays
