// Each new instrument may give the crosses before it a better way to account money: what it costs to load them all.
#include <benchmark/benchmark.h>

#include <array>
#include <string>

#include "base/Context.h"
#include "base/fakes/SimulatedLoop.h"
#include "model/FXDataModel.h"
#include "model/offer/OffersTable.h"
#include "model/tables/TableGroup.h"

namespace {

void loadCrosses(benchmark::State& state) {
    constexpr std::array currencies{"USD", "EUR", "GBP", "JPY", "CHF", "AUD", "CAD", "NZD", "SEK", "NOK",
                                    "DKK", "PLN", "HUF", "CZK", "ZAR", "MXN", "SGD", "HKD", "TRY", "CNH"};
    base::Context context;
    base::SimulatedLoop loop;
    model::FXDataModel data(loop);
    auto& offers = *data.offers();
    for (auto _ : state) {
        offers.removeAll();
        for (std::size_t i = 0; i < currencies.size(); ++i) {
            for (std::size_t j = i + 1; j < currencies.size(); ++j) {
                auto offer = offers.createRow();
                offer->setObject("currency", std::string(currencies[j]) + "/" + currencies[i]);
                offers.addRow(offer);
            }
        }
    }
    state.SetLabel(std::to_string(offers.rowCount()) + " offers");
}

}  // namespace

BENCHMARK(loadCrosses)->Unit(benchmark::kMillisecond);
