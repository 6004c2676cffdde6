// The listeners to the live quotes of each instrument. A pair that was added twice is called twice.
#pragma once

#include <string_view>

#include "base/EventDispatcher.h"
#include "net/session/IMarketQuote.h"

namespace net {

class MarketQuoteListenerList {
public:
    // The listener must outlive the subscription; this list need not.
    [[nodiscard]] base::Subscription add(std::string_view symbol, IMarketQuoteListener* listener);
    // Listeners may add and end subscriptions meanwhile, as with any event.
    void notify(const IMarketQuote& quote);

private:
    base::EventDispatcher mDispatcher;
};

}  // namespace net
