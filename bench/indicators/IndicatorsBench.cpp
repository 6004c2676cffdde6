// A full pass of every indicator, three of them against plain loops, and the cost of a tick on short and long
// histories.
#include <benchmark/benchmark.h>

#include <algorithm>
#include <vector>

#include "base/Context.h"
#include "indicators/contracts/IIndicatorInstance.h"
#include "indicators/fakes/FakeBrelixHost.h"
#include "indicators/fields/HistoryTickWrapper.h"
#include "indicators/registry/IndicatorFactory.h"
#include "indicators/registry/StandardIndicatorFactory.h"
#include "prices/fakes/SampleBars.h"

namespace indicators {
namespace {

using namespace std::chrono_literals;
namespace sample = prices::sample;
using Values = std::vector<double>;

constexpr int barCount = 10'000;

// One price history with an indicator host beside it. Members are built in the order they are
// declared: host takes the loop, so the loop has to stay above it.
struct Chart {
    explicit Chart(int bars) : history(sample::barHistory(sample::randomBars(bars))) {}

    // With its default parameters, and with the data it has asked the host for.
    IndicatorInstanceRef add(std::string_view id) {
        const auto profile = IndicatorFactory::findInCurrent(id);
        prices::HistoryRef source = history;
        if (profile->getRequiredSource() == RequiredSource::TICK)
            source = std::make_shared<HistoryTickWrapper>(history, PriceField::close);
        const auto instance = profile->createInstance(source, host, profile->getParameters().getValues()).value();
        // This first update comes before the answers below, which serve the requests made by then.
        instance->update(false);

        // The daily bars start 240 hours, or ten days, before the first bar of the chart.
        host->server->answerAllFrom(
            sample::randomBars(100, {.period = {1, prices::PeriodUnit::DAY}, .start = history->getDate(0) - 240h}));
        if (!host->volumeRequests.empty())
            host->answerVolumes(
                [](base::CivilTime) { return MarketVolumePeriod{"", 4000, 8, 1000, 1000, 1000, 1000}; });
        loop.advance(0ms);
        return instance;
    }

    base::Context context;
    base::SimulatedLoop loop;
    std::shared_ptr<FakeBrelixHost> host = std::make_shared<FakeBrelixHost>(loop);
    std::shared_ptr<prices::HistoryBarPrice> history;
};

void fullPass(benchmark::State& state, std::string_view id) {
    Chart chart(barCount);
    const auto instance = chart.add(id);
    for (auto _ : state) instance->recalc();
}

void tickOfAllIndicators(benchmark::State& state) {
    Chart chart(static_cast<int>(state.range(0)));
    std::vector<IndicatorInstanceRef> instances;
    for (const auto& profile : IndicatorFactory::getInst().indicators())
        instances.push_back(chart.add(profile->getName()));
    // Read once before the loop, so the price does not drift. The offsets run from 1 to 6 and then
    // 0, times 0.00001, so no two ticks in a row have the same price.
    const double close = chart.history->getClose(chart.history->getLength() - 1);
    int count = 0;
    for (auto _ : state) {
        sample::tick(*chart.history, close + 0.00001 * (++count % 7));
        for (const auto& instance : instances) instance->update(true);
    }
}
BENCHMARK(tickOfAllIndicators)->Arg(1'000)->Arg(100'000)->Unit(benchmark::kMicrosecond);

void plainEma(const Values& x, Values& line) {
    // This is 2 / (10 + 1), the weight for an average of 10 bars. A first close of 1 and a second
    // of 12 give (9 * 1 + 2 * 12) / 11 = 3. line[0] is not written.
    constexpr double k = 2.0 / 11;
    double average = x[0];
    for (int p = 1; p < barCount; ++p) line[p] = average = (1 - k) * average + k * x[p];
}

void plainRsi(const Values& x, Values& line) {
    constexpr int n = 14;
    double gain = 0, loss = 0;
    for (int p = 1; p < barCount; ++p) {
        const double up = std::max(x[p] - x[p - 1], 0.0), down = std::max(x[p - 1] - x[p], 0.0);
        // The first 14 changes add up to a plain mean. After that the old mean counts for 13 parts
        // of 14 and the new change for one.
        gain = p <= n ? gain + up / n : (gain * (n - 1) + up) / n;
        loss = p <= n ? loss + down / n : (loss * (n - 1) + down) / n;
        if (p >= n) line[p] = loss == 0 ? 0 : 100 - 100 / (1 + gain / loss);
    }
}

// The three lines lie one after the other.
void plainMacd(const Values& x, Values& lines) {
    double fast = x[0], slow = x[0];
    for (int p = 1; p < barCount; ++p) {
        fast = (1 - 2.0 / 13) * fast + 2.0 / 13 * x[p];
        slow = (1 - 2.0 / 27) * slow + 2.0 / 27 * x[p];
        lines[p] = fast - slow;
        // The mean below takes the nine values from p - 8 to p, so at bar 47 it covers bars 39 to
        // 47. Before that bar only the first line is written.
        if (p < 47) continue;
        double sum = 0;
        for (int i = p - 8; i <= p; ++i) sum += lines[i];
        lines[barCount + p] = sum / 9;
        lines[2 * barCount + p] = lines[p] - sum / 9;
    }
}

void plainLoop(benchmark::State& state, void (*compute)(const Values&, Values&)) {
    Chart chart(barCount);
    const Values closes(chart.history->getCloseRaw().begin(), chart.history->getCloseRaw().end());
    // Room for the three lines of plainMacd, whose last index is 2 * 10000 + 9999; the other two
    // loops use the first third.
    Values lines(3 * barCount);
    for (auto _ : state) {
        compute(closes, lines);
        // The results are not read afterwards, so without these two calls the compiler could drop
        // the computation.
        benchmark::DoNotOptimize(lines.data());
        benchmark::ClobberMemory();
    }
}
BENCHMARK_CAPTURE(plainLoop, EMA, plainEma)->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(plainLoop, RSI, plainRsi)->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(plainLoop, MACD, plainMacd)->Unit(benchmark::kMicrosecond);

// The initializer runs as the program starts and registers one fullPass benchmark for each id; the
// value itself does not matter. A benchmark keeps only a view of its id, so the characters have to
// outlive the runs.
[[maybe_unused]] const bool areRegistered = [] {
    std::vector<std::string_view> ids{"SHIFT_I", "SHIFT_O"};
    for (const auto& entry : StandardIndicatorFactory::indicators()) ids.push_back(entry.id);
    for (const auto id : ids)
        benchmark::RegisterBenchmark(("fullPass/" + std::string(id)).c_str(), fullPass, id)
            ->Unit(benchmark::kMicrosecond)
            ->MinTime(0.1);
    return true;
}();

}  // namespace
}  // namespace indicators
