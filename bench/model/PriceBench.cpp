// What prices cost. The goals: a flush that moves every offer under 1 ms, one tick under 5 us, and 0.5 us more for
// each position on the moved offer, however many positions there are on others.
#include <benchmark/benchmark.h>

#include "TradingDay.h"

namespace {

void flushOfAllOffers(benchmark::State& state) {
    bench::TradingDay day;
    for (auto _ : state) day.flush();
}

void tickOnOneOffer(benchmark::State& state) {
    bench::TradingDay day(
        {.positions = static_cast<int>(state.range(1)), .positionsOnFirst = static_cast<int>(state.range(0))});
    for (auto _ : state) day.tick(0);
}

}  // namespace

BENCHMARK(flushOfAllOffers)->Unit(benchmark::kMicrosecond);
BENCHMARK(tickOnOneOffer)
    ->ArgNames({"onIt", "onOthers"})
    ->Args({0, 1000})
    ->Args({0, 10000})
    ->Args({100, 1000})
    ->Args({100, 10000});
