// How many quotes a second the client can read: binary ones, as price servers stream them.
#include <benchmark/benchmark.h>

#include "base/Context.h"
#include "base/fakes/SimulatedLoop.h"
#include "model/FXDataModel.h"
#include "model/offer/OffersTable.h"
#include "net/session/price/ByteArrayPriceDecoderEx.h"
#include "net/session/price/DefaultSymbolInfoProvider.h"
#include "net/session/price/MarketDataMessage.h"
#include "net/session/price/PriceCache.h"

namespace {

// Must stay below 128: quotesOfAll() writes the count into one byte and puts each id into the low
// seven bits of another. Id 100 becomes 0xE4.
constexpr int offers = 100;

// The ids 1 to 100 are the ones that quotesOfAll() writes, so each quote in the message has its
// offer in the model.
void fillOffers(model::FXDataModel& model) {
    for (int id = 1; id <= offers; ++id) {
        auto offer = model.offers()->createRow();
        offer->setObject("offerId", id);
        offer->setObject("currency", "AB" + std::to_string(id));
        model.offers()->addRow(offer);
    }
}

// One update of all offers: time, volume, bid and ask with their amounts.
std::string quotesOfAll() {
    // The length is given because a string made from a bare literal would end at the first zero
    // byte and be empty here.
    std::string data("\0\0\0", 3);
    data += static_cast<char>(offers);
    for (int id = 1; id <= offers; ++id) {
        data += static_cast<char>(0x80 | id);
        data += "\x75\x20\x13\x42\x05\x91\x64\x80\x82";  // time, volume, two runs
        data += std::string(
            "\x80\xFB\x06\x55\x10\xB9\x83\x85\x81"  // bid
            "\x81\xFB\x06\x55\x11\x81\x83\x85\x81",
            18);  // ask
    }
    return data;
}

// The same message is decoded again and again into one cache. It has 4 bytes of head and 28 for
// each offer, 2,804 in all.
void readBinaryQuotes(benchmark::State& state) {
    const base::Context context;
    base::SimulatedLoop loop;
    model::FXDataModel model(loop);
    fillOffers(model);
    const auto symbols = std::make_shared<net::DefaultSymbolInfoProvider>(model);
    net::ByteArrayPriceDecoderEx decoder(symbols);
    net::PriceCache cache(loop, symbols);
    const auto data = quotesOfAll();
    std::int64_t quotes = 0;
    double sum = 0;
    const net::QuoteCallback listen = [&](const net::IMarketQuote& quote) {
        ++quotes;
        sum += quote.bid();
    };
    for (auto _ : state) decoder.decodeData(data, cache, listen);
    benchmark::DoNotOptimize(sum);
    // Each pass must report each offer once, although the prices repeat: 1,000 passes make 100,000
    // quotes.
    if (quotes != state.iterations() * offers) state.SkipWithError("quotes are missing");
    state.SetItemsProcessed(quotes);
}

}  // namespace

BENCHMARK(readBinaryQuotes);
