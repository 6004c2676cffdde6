// What every tick and every answer pays for: number texts, XML documents, events.
#include <benchmark/benchmark.h>

#include <array>
#include <vector>

#include "base/EventDispatcher.h"
#include "base/NumberText.h"
#include "base/XmlNode.h"

namespace {

// Measures small conversions on fixed input: numbers to text and back, a megabyte of XML, and an
// event sent to ten listeners. Input that needs building is made before the measured loop. The
// three number benchmarks share these eight rates of different size and sign and count one item
// for each, so their throughput can be compared. DoNotOptimize keeps the compiler from dropping
// results that nobody reads.
constexpr std::array rates{1.08745, 151.234, 0.6581, 18234.5, 2412.37, 0.00001234, 100000.0, -3.5};

void writeNumbers(benchmark::State& state) {
    for (auto _ : state)
        for (const double rate : rates) benchmark::DoNotOptimize(base::toText(rate));
    state.SetItemsProcessed(state.iterations() * rates.size());
}
BENCHMARK(writeNumbers);

void writeFixedNumbers(benchmark::State& state) {
    for (auto _ : state)
        for (const double rate : rates) benchmark::DoNotOptimize(base::toFixed(rate, 5));
    state.SetItemsProcessed(state.iterations() * rates.size());
}
BENCHMARK(writeFixedNumbers);

void readNumbers(benchmark::State& state) {
    std::vector<std::string> texts;
    for (const double rate : rates) texts.push_back(base::toText(rate));
    for (auto _ : state)
        for (const auto& text : texts) benchmark::DoNotOptimize(base::lenientNumber(text));
    state.SetItemsProcessed(state.iterations() * rates.size());
}
BENCHMARK(readNumbers);

std::string ordersDocument() {
    std::string document = "<Orders>\n";
    // Stops with the first order that brings the text to 1,048,576 bytes, so the document is
    // slightly larger.
    for (int id = 1; document.size() < 1u << 20; ++id)
        document += "  <OrderMsg OrderId=\"" + base::toText(id) +
                    "\" OfferId=\"1\" AccountId=\"4711\" Side=\"B\" Rate=\"1.08745\" Lots=\"10\" "
                    "Time=\"20240105100000\"><Note>placed &amp; waiting</Note></OrderMsg>\n";
    return document + "</Orders>";
}

void parseOneMegabyteOfXml(benchmark::State& state) {
    const auto document = ordersDocument();
    for (auto _ : state) benchmark::DoNotOptimize(base::XmlNode::parse(document));
    // Counts the real length of the document, so the reported throughput does not depend on how
    // far it exceeds a megabyte.
    state.SetBytesProcessed(state.iterations() * document.size());
}
BENCHMARK(parseOneMegabyteOfXml)->Unit(benchmark::kMillisecond);

void dispatchToTenListeners(benchmark::State& state) {
    constexpr base::EventType<base::Event> tick{"tick"};
    base::EventDispatcher source;
    int calls = 0;
    std::vector<base::Subscription> subscriptions;
    for (int i = 0; i < 10; ++i)
        subscriptions.push_back(source.subscribe(tick, [&calls](base::Event&) { ++calls; }));
    // The event is made anew in each round, so its construction is part of the time.
    for (auto _ : state) source.dispatch(base::Event(tick));
    benchmark::DoNotOptimize(calls);
    // An item is one dispatch, which is ten calls of a listener.
    state.SetItemsProcessed(state.iterations());
}
BENCHMARK(dispatchToTenListeners);

}  // namespace
