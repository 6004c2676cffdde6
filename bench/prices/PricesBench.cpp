// What charts and indicators do to histories all the time, on short and on long ones.
#include <benchmark/benchmark.h>

#include <chrono>
#include <memory>
#include <string>

#include "base/Context.h"
#include "base/fakes/SimulatedLoop.h"
#include "prices/archive/RatesCsvParser.h"
#include "prices/collection/CollectionManager.h"
#include "prices/fakes/FakeQuoteSource.h"
#include "prices/fakes/FakeTransport.h"
#include "prices/fakes/SampleBars.h"

namespace {

using namespace prices;
using namespace std::chrono_literals;

constexpr int windowLength = 300;

// A live history of one-minute bars, with one window of older bars still to be loaded.
struct LiveHistory final : IHistoryListener {
    // Makes 300 bars more than asked for. The transport delivers the newer ones and the oldest 300
    // stay in `bars` for extendBy300(). For a length of 1,000, bars 300 to 1299 are loaded and 0
    // to 299 are kept back.
    explicit LiveHistory(std::int64_t length) : bars(sample::randomBars(static_cast<int>(length) + windowLength)) {
        history = manager.loadHistory(*this, sample::instrument(), transport->period("m1"), PriceType::BID);
        transport->answer({bars.begin() + windowLength, bars.end()});
        bars.resize(windowLength);
    }
    void onStatusChanged(HistoryEvent, const HistoryRef&, std::string_view) override {}

    // The height that a price scale needs for the bars from `first` up to `end`, which is one past
    // the last: (0, 300) covers 300 bars.
    double rangeOf(int first, int end) const {
        return history->getIntervalMaximum(first, end) - history->getIntervalMinimum(first, end);
    }

    // The order is needed: the manager is built from the loop, the transport and the quotes, so
    // they come before it. The history is declared last and therefore let go first.
    base::Context context;
    base::SimulatedLoop loop;
    std::shared_ptr<FakeTransport> transport = std::make_shared<FakeTransport>();
    std::shared_ptr<FakeQuoteSource> quotes = std::make_shared<FakeQuoteSource>();
    CollectionManager manager{loop, transport, quotes};
    sample::Bars bars;
    HistoryRef history;
};

// Half a minute after the start of the newest bar is still within it, so the quotes change that
// bar and the history keeps its length.
void liveTick(benchmark::State& state) {
    LiveHistory live(state.range(0));
    const auto time = live.history->getDate(live.history->getLength() - 1) + 30s;
    int count = 0;
    for (auto _ : state) {
        // The bid goes round through seven values, from 1.10001 to 1.10006 and back to 1.1, so no
        // quote repeats the one before.
        const double bid = 1.1 + ++count % 7 * 1e-5;
        live.quotes->send("EUR/USD", time, bid, bid + sample::spread);
    }
}
BENCHMARK(liveTick)->Arg(1'000)->Arg(100'000);

// Each time it is the first extension of a freshly loaded history, followed by the fitting of the price scale.
void extendBy300(benchmark::State& state) {
    // An extension changes the history for good, so a new one is loaded each time with the timer
    // paused.
    for (auto _ : state) {
        state.PauseTiming();
        auto live = std::make_unique<LiveHistory>(state.range(0));
        state.ResumeTiming();

        live->manager.extentHistory(*live->history, {}, {}, windowLength);
        live->transport->answer(live->bars);
        benchmark::DoNotOptimize(live->rangeOf(0, windowLength));

        state.PauseTiming();
        if (live->history->getLength() != state.range(0) + windowLength) state.SkipWithError("not extended");
        live.reset();
        state.ResumeTiming();
    }
}
// The fixed number of iterations bounds the setup, which is not timed but makes up to 100,300 bars
// each time.
BENCHMARK(extendBy300)->Arg(1'000)->Arg(100'000)->Iterations(20)->Unit(benchmark::kMicrosecond);

void rangeOfAScrollingWindow(benchmark::State& state) {
    const LiveHistory live(state.range(0));
    int first = 0;
    for (auto _ : state) {
        // The window moves on by seven bars and wraps before its end could pass the last bar. With
        // 1,000 bars `first` stays below 700. The history must be longer than the window, or this
        // would divide by zero.
        first = (first + 7) % (live.history->getLength() - windowLength);
        benchmark::DoNotOptimize(live.rangeOf(first, first + windowLength));
    }
}
BENCHMARK(rangeOfAScrollingWindow)->Arg(1'000)->Arg(100'000);

void rangeOfTheWindowAfterANewBar(benchmark::State& state) {
    LiveHistory live(state.range(0));
    for (auto _ : state) {
        // Taken before the quote. The quote is a minute past the newest bar and adds one, so the
        // window ends at end + 1: with 1,000 bars it covers 701 to 1000.
        const int end = live.history->getLength();
        live.quotes->send("EUR/USD", live.history->getDate(end - 1) + 1min, 1.1, 1.1002);
        benchmark::DoNotOptimize(live.rangeOf(end + 1 - windowLength, end + 1));
    }
}
// Each iteration makes the history longer by a bar. The limit of 400 keeps the short one between
// 1,000 and 1,400 bars.
BENCHMARK(rangeOfTheWindowAfterANewBar)->Arg(1'000)->Arg(100'000)->Iterations(400);

void readRateText(benchmark::State& state) {
    constexpr int barsOfAWeek = 7200;
    // Five days of 24 hours with 60 bars each. The first bar is written out in the text below, so
    // the loop starts at 1.
    std::string text = "HDR;EUR/USD;;;0.0001;04.03.2024 00:00:00\n0;108420;0;0;0;12;12;12;12;1\n";
    for (int i = 1; i < barsOfAWeek; ++i) {
        // Varied numbers that are the same in each run. For bar 1, field(41, -20) gives 7919 % 41
        // - 20 = -14. The products stay below 58 million and fit an int.
        const auto field = [i](int range, int lowest) { return ";" + std::to_string(i * 7919 % range + lowest); };
        text += "1" + field(41, -20) + field(23, 0) + field(29, -28) + field(37, -18) + field(5, 10) +
                field(31, 12) + field(19, -9) + field(43, -6) + field(211, 20) + "\n";
    }
    for (auto _ : state) benchmark::DoNotOptimize(RatesCsvParser::parse(text));
    state.SetItemsProcessed(state.iterations() * barsOfAWeek);
}
BENCHMARK(readRateText)->Unit(benchmark::kMicrosecond);

}  // namespace
