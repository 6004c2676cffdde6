// What a price costs inside the model while nothing hangs on the instrument.
#include <benchmark/benchmark.h>

#include "base/Context.h"
#include "base/fakes/SimulatedLoop.h"
#include "model/FXDataModel.h"
#include "model/TableGroup.h"
#include "model/TradingProperties.h"
#include "model/offer/OffersTable.h"

namespace model {

namespace {

constexpr int offerCount = 100;

// A model with an open market and offers numbered 1 to 100, all against USD. The reference offers
// is bound to a table inside model, so it must be declared after it.
struct Market {
    Market() {
        model.properties().setProperty("MARKET_OPEN", "Y");
        for (int i = 0; i < offerCount; ++i) {
            auto offer = std::make_shared<Offer>(offers);
            offer->setCurrency(i == 0 ? "EUR/USD" : "S" + std::to_string(i) + "/USD");
            offer->setOfferId(i + 1);
            offer->setFractionDigits(5);
            offer->setPip(0.0001);
            offer->setContractSize(1);
            offers.addRow(offer);
        }
    }

    void tick(std::int32_t offerId, double rate) {
        const auto offer = offers.findOffer(offerId);
        // The three fields are set between startRowUpdate() and finishRowUpdate(), so that they
        // make up one update of the row.
        offers.startRowUpdate(offer);
        offer->setSell(rate);
        offer->setBuy(rate + 0.0002);
        offer->setTime(base::CivilTime());
        offers.finishRowUpdate(offer);
    }

    base::Context context;
    base::SimulatedLoop loop;
    FXDataModel model{loop};
    OffersTable& offers = *model.mainGroup().get<OffersTable>();
};

void tickOnOneOffer(benchmark::State& state) {
    Market market;
    // Rises by 0.00001 a tick and falls back to 1.1 once it is above 1.2, so no tick repeats the
    // price before it.
    double rate = 1.1;
    for (auto _ : state)
        market.tick(offerCount / 2, rate = rate > 1.2 ? 1.1 : rate + 0.00001);
}

void batchThatMovesAllOffers(benchmark::State& state) {
    Market market;
    double rate = 1.1;
    for (auto _ : state) {
        rate = rate > 1.2 ? 1.1 : rate + 0.00001;
        // All hundred ticks share one pair of these calls, so the cost of the pair is spread over
        // the batch. Ids start at 1, hence the bounds below.
        market.model.onBeforeServerUpdate();
        for (int i = 1; i <= offerCount; ++i)
            market.tick(i, rate);
        market.model.onAfterServerUpdate();
    }
}

// Each new instrument may give the crosses before it a better way to account money.
void loadCrosses(benchmark::State& state) {
    constexpr std::string_view currencies[] = {"USD", "EUR", "GBP", "JPY", "CHF", "AUD", "CAD",
                                               "NZD", "SEK", "NOK", "DKK", "PLN", "HUF", "CZK",
                                               "ZAR", "MXN", "SGD", "HKD", "TRY", "CNH"};
    Market market;
    for (auto _ : state) {
        // Clearing is timed too; in the first pass it removes the hundred offers that Market
        // added.
        market.offers.removeAll();
        for (const auto first : currencies) {
            for (const auto second : currencies) {
                // Keeps each pair once, in alphabetical order: AUD/USD but not USD/AUD. Twenty
                // currencies give 20 * 19 / 2 = 190 offers.
                if (first >= second)
                    continue;
                const auto offer = std::make_shared<Offer>(market.offers);
                offer->setCurrency(std::string(first) + "/" + std::string(second));
                market.offers.addRow(offer);
            }
        }
    }
    state.SetLabel(std::to_string(market.offers.rowCount()) + " offers");
}

void readFieldByName(benchmark::State& state) {
    Market market;
    // Looked up outside the loop, so only the read by name is timed. Id 7 is S6/USD.
    const auto offer = market.offers.findOffer(7);
    for (auto _ : state)
        benchmark::DoNotOptimize(offer->getNumber("pipCost"));
}

}  // namespace

BENCHMARK(tickOnOneOffer);
BENCHMARK(batchThatMovesAllOffers);
BENCHMARK(loadCrosses)->Unit(benchmark::kMillisecond);
BENCHMARK(readFieldByName);

}  // namespace model
