// What a chart of 640 x 500 costs, from the quote or the finger to the pixels. The argument is the number of bars
// loaded; 80 of them are in view. "bare_ms" is QPainter alone drawing the same strokes.
#include <benchmark/benchmark.h>

#include <cmath>

#include "../ui/BenchScreen.h"
#include "BareSurface.h"
#include "chart/control/ChartCanvas.h"
#include "chart/control/ChartStyles.h"
#include "gallery/chart/ChartHost.h"
#include "gallery/chart/SampleElements.h"
#include "prices/fakes/FakeQuoteSource.h"
#include "prices/fakes/FakeTransport.h"
#include "prices/fakes/SampleBars.h"

namespace {

using bench::BenchScreen;
using Phase = stage::Touch::Phase;

constexpr int mostBars = 100'000;

// The same bars are in view however many are loaded.
prices::sample::Bars newestBars(std::int64_t count) {
    const auto all = prices::sample::randomBars(mostBars);
    return {all.end() - count, all.end()};
}

class BenchChart {
public:
    explicit BenchChart(std::int64_t bars) : mBars(newestBars(bars)) {
        base::ResourceManager::instance().load(screen.device.resources);
        chart::addChartStyles(screen.styles);
        mHost.emplace(screen.theStage->ports(), mTransport, mQuotes);
        mChart = mHost->createChart();
        control().settings().isHistoryExtendable = false;
        screen.theStage->resize({640, 500});
        screen.fill(mChart->view());
        mHost->load(control(), "EUR/USD", "m1", 80);
        mTransport->answer(mBars);
        screen.frames(5);
        control().zoomCustom(80);
        screen.frames(5);
    }
    ~BenchChart() { mChart->finalize(); }

    chart::ChartControl& control() const { return *mChart->control(); }

    void decorate() {
        for (const auto add : {gallery::addLines, gallery::addEllipse, gallery::addRetracement}) add(control());
        for (const auto* id : {"BB", "MACD", "RSI"}) gallery::addIndicator(control(), id);
        screen.frames(5);
    }
    // Moves the close within the last bar, and waits until the chart has been notified.
    void tick(int step) {
        const auto& bar = mBars.back();
        const double bid = std::lerp(bar.bid.low, bar.bid.high, step % 2 == 0 ? 0.1 : 0.9);
        mQuotes->send("EUR/USD", bar.date, bid, bid + prices::sample::spread);
        screen.loop.advance(std::chrono::milliseconds(500));
    }
    void touch(Phase phase, double x) { screen.theStage->touch({1, phase, {x, 12}, screen.theStage->now()}); }

    // Times `change` and the frame after it, and then QPainter alone on the strokes of such a frame.
    template <class Change>
    void measure(benchmark::State& state, Change change) {
        int step = 0, painted = 0;
        screen.surface.onPainted = [&](auto&&) { painted = step; };
        std::vector<double> times;
        for (auto _ : state) {
            times.push_back(BenchScreen::timeOf([&] {
                change(++step);
                screen.loop.frame();
            }));
            if (painted != step) return state.SkipWithError("a frame painted nothing");
        }
        screen.surface.onPainted = nullptr;

        bench::BareSurface bare;
        screen.theStage->setSurface(&bare);
        screen.loop.frame();  // a new surface gets everything once
        bare = {};
        change(++step);
        screen.loop.frame();
        screen.theStage->setSurface(nullptr);
        std::vector<double> bareTimes(times.size());
        for (auto& time : bareTimes) time = BenchScreen::timeOf([&] { bare.replay(screen.pixels); });

        state.counters["median_ms"] = BenchScreen::median(times);
        state.counters["bare_ms"] = BenchScreen::median(bareTimes);
        state.counters["strokes"] = static_cast<double>(bare.strokeCount());
        state.counters["in_view"] = control().visiblePeriods();
    }

    BenchScreen screen;

private:
    prices::sample::Bars mBars;
    std::shared_ptr<prices::FakeTransport> mTransport = std::make_shared<prices::FakeTransport>();
    std::shared_ptr<prices::FakeQuoteSource> mQuotes = std::make_shared<prices::FakeQuoteSource>();
    std::optional<gallery::ChartHost> mHost;
    std::unique_ptr<chart::ChartControlImpl> mChart;
};

void tickOnLastBar(benchmark::State& state) {
    BenchChart chart(state.range(0));
    chart.measure(state, [&](int step) { chart.tick(step); });
}

void tickWithIndicators(benchmark::State& state) {
    BenchChart chart(state.range(0));
    chart.decorate();
    chart.measure(state, [&](int step) { chart.tick(step); });
}

// Three indicators and five drawings. The finger goes to and fro by a bar or two a frame.
void dragFrame(benchmark::State& state) {
    BenchChart chart(state.range(0));
    chart.decorate();
    chart.touch(Phase::begin, 300);
    chart.touch(Phase::move, 340);
    chart.screen.frames(2);
    chart.measure(state, [&](int step) { chart.touch(Phase::move, 300 + 10 * std::abs(step % 20 - 10)); });
}

// The same chart with all its bars in view.
void zoomedOutFrame(benchmark::State& state) {
    BenchChart chart(state.range(0));
    chart.decorate();
    chart.control().zoomCustom(static_cast<int>(state.range(0)));
    chart.screen.frames(5);
    chart.measure(state, [&](int) { chart.control().invalidate(); });
}

void standingStill(benchmark::State& state) {
    BenchChart chart(1000);
    chart.decorate();
    int paints = 0;
    chart.screen.surface.onPainted = [&](auto&&) { ++paints; };
    for (auto _ : state) chart.screen.frames(60);
    chart.screen.surface.onPainted = nullptr;
    state.counters["paints"] = paints;
}

void withFewAndManyBars(benchmark::internal::Benchmark* bench) {
    bench->Arg(1000)->Arg(mostBars)->Unit(benchmark::kMillisecond)->Iterations(200);
}

BENCHMARK(tickOnLastBar)->Name("chart_tick")->Apply(withFewAndManyBars);
BENCHMARK(tickWithIndicators)->Name("chart_tick_with_indicators")->Apply(withFewAndManyBars);
BENCHMARK(dragFrame)->Name("chart_drag_frame")->Apply(withFewAndManyBars);
BENCHMARK(zoomedOutFrame)->Name("chart_zoomed_out")->Apply(withFewAndManyBars);
BENCHMARK(standingStill)->Name("chart_second_without_quotes")->Unit(benchmark::kMillisecond)->Iterations(60);

}  // namespace
