// What it costs to load instruments that need others for their conversion to account money.
#include <benchmark/benchmark.h>

#include "base/Context.h"
#include "base/fakes/SimulatedLoop.h"
#include "model/FXDataModel.h"
#include "model/offer/OffersTable.h"
#include "model/tables/TableGroup.h"

namespace {

// Each new instrument may give the crosses before it a better way.
void loadConversionChains(benchmark::State& state) {
    constexpr std::string_view currencies[] = {"USD", "EUR", "GBP", "JPY", "CHF", "AUD", "CAD",
                                               "NZD", "SEK", "NOK", "DKK", "PLN", "HUF", "CZK",
                                               "ZAR", "MXN", "SGD", "HKD", "TRY", "CNH"};
    base::Context context;
    base::SimulatedLoop loop;
    model::FXDataModel model(loop);
    auto& offers = *model.mainGroup().get<model::OffersTable>();
    for (auto _ : state) {
        offers.removeAll();
        for (const auto first : currencies) {
            for (const auto second : currencies) {
                if (first >= second) continue;
                const auto offer = std::make_shared<model::Offer>(offers);
                offer->setCurrency(std::string(first) + "/" + std::string(second));
                offers.addRow(offer);
            }
        }
    }
    state.SetLabel(std::to_string(offers.rowCount()) + " offers");
}

}  // namespace

BENCHMARK(loadConversionChains)->Unit(benchmark::kMillisecond);
