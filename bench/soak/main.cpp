// Eight simulated hours with a chart open, on each protocol family. The program fails if, after the first hour, the
// heap grows by more than the added bars and closed positions explain, or if the client becomes slower.
#include <benchmark/benchmark.h>

#include <QApplication>
#include <array>
#include <stdexcept>
#include <string>

#include "Measuring.h"
#include "soak/LongDay.h"

namespace {

using bench::heapInKilobytes;

constexpr std::size_t hours = 8;
constexpr double kilobytesPerBar = 0.5;               // both prices and the indicators, in vectors that double
constexpr double kilobytesPerClosedPosition = 4 + 8;  // the client's rows and alerts; the broker's logs of changes
constexpr double toleratedSlowdown = 1.5;             // processor time varies with the load of the machine

using HeapByHour = std::array<double, hours>;  // kilobytes at the end of each hour

bool anyFailed = false;

// The practice broker runs in this process and records the market, so its share is measured without a client.
HeapByHour heapOfBrokerAlone() {
    const double before = heapInKilobytes();
    base::SimulatedLoop loop;
    const broker::Broker broker(loop);
    HeapByHour heap{};
    for (auto& each : heap) {
        loop.advance(std::chrono::hours(1));
        each = heapInKilobytes() - before;
    }
    return heap;
}

void runDay(benchmark::UserCounters& counters, base::LayoutKind layout, const char* connection) {
    static const auto ofBroker = heapOfBrokerAlone();
    const double before = heapInKilobytes();
    bench::LongDay day(layout, connection);
    const auto start = day.measureCosts();

    HeapByHour heap{};
    double explained = 0;
    for (std::size_t hour = 0; hour < hours; ++hour) {
        const int bars = day.bars(), closed = day.closedPositions();
        day.passHour();
        heap[hour] = heapInKilobytes() - before - ofBroker[hour];
        if (hour == 0) continue;
        explained += (day.bars() - bars) * kilobytesPerBar;
        explained += (day.closedPositions() - closed) * kilobytesPerClosedPosition;
    }
    const auto end = day.measureCosts();

    const double growth = heap.back() - heap.front();
    counters["heap_kB_hour1"] = heap.front();
    for (std::size_t hour = 1; hour < hours; ++hour)
        counters["kB_added_hour" + std::to_string(hour + 1)] = heap[hour] - heap[hour - 1];
    counters["kB_added_total"] = growth;
    counters["kB_allowed"] = explained;
    counters["frame_ms_start"] = start.frame;
    counters["frame_ms_end"] = end.frame;
    counters["second_ms_start"] = start.second;
    counters["second_ms_end"] = end.second;

    if (growth > explained) throw std::runtime_error("the heap grows");
    if (end.frame > start.frame * toleratedSlowdown) throw std::runtime_error("frames become slower");
    if (end.second > start.second * toleratedSlowdown) throw std::runtime_error("ticks become slower");
}

// A failure is a label, because `SkipWithError` would hide the figures.
void soak(benchmark::State& state, base::LayoutKind layout, const char* connection) {
    for (auto _ : state) {
        try {
            runDay(state.counters, layout, connection);
        } catch (const std::exception& error) {
            state.SetLabel(std::string("FAILED: ") + error.what());
            anyFailed = true;
        }
    }
}

void once(benchmark::internal::Benchmark* each) { each->Iterations(1)->Unit(benchmark::kSecond); }

BENCHMARK_CAPTURE(soak, phone_quil, base::LayoutKind::phone, "Practice")->Apply(once);
BENCHMARK_CAPTURE(soak, phone_vorn, base::LayoutKind::phone, "Practice vorn")->Apply(once);
BENCHMARK_CAPTURE(soak, tablet_vorn2, base::LayoutKind::tablet, "Practice vorn2")->Apply(once);

}  // namespace

int main(int count, char** arguments) {
    qputenv("QT_QPA_PLATFORM", "offscreen");
    benchmark::Initialize(&count, arguments);
    const QApplication application(count, arguments);
    benchmark::RunSpecifiedBenchmarks();
    return anyFailed ? 1 : 0;
}
