// Whatever the public rates feed answers, its offers have a name and finite prices, and can be formatted.
#include <cmath>
#include <cstdint>
#include <cstdlib>

#include "base/Context.h"
#include "base/fakes/SimulatedLoop.h"
#include "mobile/publicRates/XmlRatesReader.h"
#include "model/FXDataModel.h"
#include "model/offer/Offer.h"
#include "model/tables/Table.h"
#include "ui/format/RateFormatter.h"

// Applies one reply twice to the same tables and then inspects the offers that it left there. A
// refused reply ends the run before these checks.
extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    const base::Context context;
    base::SimulatedLoop loop;
    model::FXDataModel tables(loop);
    const std::string_view reply(reinterpret_cast<const char*>(data), size);
    if (!mobile::XmlRatesReader::apply(reply, tables)) return 0;

    const auto count = tables.offers()->rowCount();
    // The second pass must find the rows of the first and update them. If it added rows instead,
    // the count would grow with each poll of the feed.
    mobile::XmlRatesReader::apply(reply, tables);
    if (tables.offers()->rowCount() != count) std::abort();
    for (const auto& row : tables.offers()->rows().all()) {
        const auto& offer = static_cast<const model::Offer&>(*row);
        if (offer.currency().empty()) std::abort();
        for (const double price : {offer.sellOriginal(), offer.buyOriginal(), offer.low(), offer.high()}) {
            if (!std::isfinite(price)) std::abort();
            // The formatted text is dropped, as the point is that formatting returns for whatever
            // precision and pip fraction the reply set.
            ui::RateFormatter().format(price, offer.ratePrecision(), offer.pipFraction());
        }
    }
    return 0;
}
