// Whatever a price server sends, the offers take it or leave it.
#include <cstdint>

#include "base/Context.h"
#include "base/fakes/SimulatedLoop.h"
#include "model/FXDataModel.h"
#include "model/offer/OffersTable.h"
#include "net/session/price/ByteArrayPriceDecoderEx.h"
#include "net/session/price/DefaultMarketDataReceiver.h"
#include "net/session/price/DefaultSymbolInfoProvider.h"
#include "net/session/price/PriceProcessor.h"

// Sets up three offers and sends the same bytes through a price processor twice, first with the
// plain decoder and then with the extended one. Both rounds share the model, the symbols and the
// receiver, so the second starts from whatever prices the first left behind.
extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    const std::string_view bytes(reinterpret_cast<const char*>(data), size);
    const base::Context context;
    base::SimulatedLoop loop;
    model::FXDataModel model(loop);
    // The decoders look symbols up through the model, so it needs rows before any data arrives.
    // The names include a cross: EUR/JPY follows from the other two pairs.
    for (int id = 1; id <= 3; ++id) {
        const auto offer = std::make_shared<model::Offer>(static_cast<model::OffersTable&>(*model.offers()));
        offer->setOfferId(id);
        offer->setCurrency(id == 1 ? "EUR/USD" : id == 2 ? "USD/JPY" : "EUR/JPY");
        offer->setFractionDigits(5);
        offer->setPip(0.0001);
        model.offers()->addRow(offer);
    }
    const auto symbols = std::make_shared<net::DefaultSymbolInfoProvider>(model);
    const auto receiver = std::make_shared<net::DefaultMarketDataReceiver>(model);
    double sum = 0;
    for (const bool extended : {false, true}) {
        std::unique_ptr<net::IPriceDecoder> decoder = std::make_unique<net::ByteArrayPriceDecoder>(symbols);
        if (extended) decoder = std::make_unique<net::ByteArrayPriceDecoderEx>(symbols);
        const auto processor = std::make_shared<net::PriceProcessor>(loop, std::move(decoder), receiver, symbols);
        processor->start();
        // Adding bid and ask makes the callback read both numbers of each quote it is given.
        processor->receiveMarketData(bytes,
                                     [&sum](const net::IMarketQuote& quote) { sum += quote.bid() + quote.ask(); });
        // Work that the processor left on the loop for the next 200 ms runs here, while the
        // processor still exists.
        loop.advance(std::chrono::milliseconds(200));
    }
    return 0;
}
