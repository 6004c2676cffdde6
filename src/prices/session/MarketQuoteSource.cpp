#include "prices/session/MarketQuoteSource.h"

#include <cmath>

#include "model/FXDataModel.h"
#include "model/offer/OffersTable.h"
#include "model/tables/TableGroup.h"
#include "net/session/ITradingSession.h"

namespace prices {

void MarketQuoteSource::subscribe(std::string_view instrument, IQuoteListener& listener) {
    if (mListeners.count(instrument) == 0)
        mRegistrations[std::string(instrument)] = mSession.addQuoteListener(instrument, this);
    mListeners.add(instrument, listener);
}

void MarketQuoteSource::unsubscribe(std::string_view instrument, IQuoteListener& listener) {
    mListeners.remove(instrument, listener);
    if (mListeners.count(instrument) == 0) mRegistrations.erase(std::string(instrument));
}

void MarketQuoteSource::receiveMarketQuote(const net::IMarketQuote& quote) {
    const auto isPrice = [](double price) { return std::isfinite(price) && price != 0; };
    double bid = quote.bid(), ask = quote.ask();
    // The price channel reports a side that has not changed as 0, which would stay in the bar as its low.
    if (isPrice(bid) != isPrice(ask)) {
        const auto* offers = mSession.tradingSession()->dataModel().mainGroup().get<model::OffersTable>();
        const auto offer = offers->findOffer(quote.instrument());
        if (offer && isPrice(bid)) ask = offer->buy();
        if (offer && !isPrice(bid)) bid = offer->sell();
    }
    if (isPrice(bid) && isPrice(ask))
        mListeners.deliver(quote.instrument(), quote.date(), bid, ask, quote.volume());
}

}  // namespace prices
