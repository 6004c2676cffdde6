// A quote source for tests: it sends the quotes that the test gives it.
#pragma once

#include "prices/transport/IQuoteSource.h"
#include "prices/transport/QuoteSubscribers.h"

namespace prices {

class FakeQuoteSource final : public IQuoteSource {
public:
    void send(std::string_view instrument, base::CivilTime utc, double bid, double ask, double volume = 1) {
        mListeners.deliver(instrument, utc, bid, ask, volume);
    }
    int subscriptions(std::string_view instrument) const { return mListeners.count(instrument); }

    void subscribe(std::string_view instrument, IQuoteListener& listener) override {
        mListeners.add(instrument, listener);
    }
    void unsubscribe(std::string_view instrument, IQuoteListener& listener) override {
        mListeners.remove(instrument, listener);
    }

private:
    QuoteSubscribers mListeners;
};

}  // namespace prices
