#include "prices/session/MarketQuoteSource.h"

#include <cmath>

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
    // The price channel reports a missing side as 0, which would stay in the bar as its low.
    const auto isPrice = [](double price) { return std::isfinite(price) && price != 0; };
    if (isPrice(quote.bid()) && isPrice(quote.ask()))
        mListeners.deliver(quote.instrument(), quote.date(), quote.bid(), quote.ask(), quote.volume());
}

}  // namespace prices
