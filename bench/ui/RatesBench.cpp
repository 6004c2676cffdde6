// A rates list of 100 rows, 30 of which change before every frame, while it is scrolled.
#include <benchmark/benchmark.h>

#include "BenchScreen.h"
#include "gallery/TradingLists.h"
#include "stage/controls/DataGroup.h"
#include "ui/lists/DetailedList.h"

namespace {

// Under a finger rows keep their prices until the list rests; scrolled by code they flash on the way.
void movingRates(benchmark::State& state) {
    const bool finger = state.range(0) == 1;
    bench::BenchScreen screen;
    const auto rates = stage::make<gallery::TradingList>(gallery::TradingList::Kind::rates, 100);
    screen.fill(rates);
    auto& rows = *rates->list().dataGroup();
    const double end = rows.contentHeight() - rows.height();
    double y = 900, step = -23;
    if (finger) screen.theStage->touch({1, stage::Touch::Phase::begin, {50, y}, {}});
    std::vector<double> times;
    double area = 0;
    screen.surface.onPainted = [&area](const QRect& rect) { area += rect.width() * rect.height(); };
    for (auto _ : state) {
        const double low = finger ? 100 : 0, high = finger ? 1100 : end;
        if (y + step < low || y + step > high) step = -step;
        y += step;
        screen.loop.advance(std::chrono::milliseconds(16));
        times.push_back(bench::BenchScreen::timeOf([&] {
            rates->movePrices(30);
            if (finger)
                screen.theStage->touch({1, stage::Touch::Phase::move, {50, y}, {}});
            else
                rows.setVerticalScrollPosition(y);
            screen.loop.frame();
        }));
    }
    state.counters["median_ms"] = bench::BenchScreen::median(times);
    state.counters["worst_ms"] = *std::ranges::max_element(times);
    state.counters["painted"] = area / static_cast<double>(times.size()) / (640 * 1136);
}
BENCHMARK(movingRates)
    ->Name("ui_moving_rates")
    ->ArgName("finger")
    ->Arg(1)
    ->Arg(0)
    ->Unit(benchmark::kMillisecond)
    ->Iterations(400);

}  // namespace
