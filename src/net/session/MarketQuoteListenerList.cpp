#include "net/session/MarketQuoteListenerList.h"

namespace net {

namespace {

struct QuoteEvent : base::Event {
    static constexpr base::EventType<QuoteEvent> received{"quoteReceived"};

    explicit QuoteEvent(const IMarketQuote& quote) : Event(received), quote(quote) {}

    const IMarketQuote& quote;
};

}  // namespace

base::Subscription MarketQuoteListenerList::add(std::string_view symbol, IMarketQuoteListener* listener) {
    return mDispatcher.subscribe(QuoteEvent::received, [symbol = std::string(symbol), listener](QuoteEvent& event) {
        if (event.quote.instrument() == symbol) listener->receiveMarketQuote(event.quote);
    });
}

void MarketQuoteListenerList::notify(const IMarketQuote& quote) { mDispatcher.dispatch(QuoteEvent(quote)); }

}  // namespace net
