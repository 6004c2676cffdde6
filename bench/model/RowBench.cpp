// What a list cell costs: a field of an offer, read by its name.
#include <benchmark/benchmark.h>

#include "base/Context.h"
#include "base/fakes/SimulatedLoop.h"
#include "model/FXDataModel.h"
#include "model/offer/OffersTable.h"

namespace {

// The row is created but not added to the table, and the loop holds nothing but the read by name.
// Only the currency is set here; sell gets no value of its own.
void readFieldByName(benchmark::State& state, std::string_view name) {
    base::Context context;
    base::SimulatedLoop loop;
    model::FXDataModel model(loop);
    auto offer = model.offers()->createRow();
    offer->setObject("currency", "EUR/USD");
    for (auto _ : state) benchmark::DoNotOptimize(offer->getObject(name));
}

void readRateText(benchmark::State& state) {
    base::Context context;
    base::SimulatedLoop loop;
    model::FXDataModel model(loop);
    auto offer = model.offers()->createRow();
    offer->setObject("currency", "EUR/USD");
    // Digits and rate are set before addRow(), so the row is filled in when it enters the table.
    offer->setObject("fractionDigits", 5);
    offer->setObject("sell", 1.23456);
    model.offers()->addRow(offer);
    for (auto _ : state) benchmark::DoNotOptimize(offer->getString("sell"));
}

}  // namespace

BENCHMARK_CAPTURE(readFieldByName, number, "sell");
BENCHMARK_CAPTURE(readFieldByName, text, "currency");
BENCHMARK(readRateText);
