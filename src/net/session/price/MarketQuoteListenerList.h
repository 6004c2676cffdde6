// Who hears the live quotes of which instrument. A pair that was added twice is called twice.
#pragma once

#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "net/session/IMarketQuote.h"

namespace net {

class MarketQuoteListenerList {
public:
    void add(std::string_view symbol, IMarketQuoteListener* listener) { mListeners.emplace_back(symbol, listener); }
    bool remove(std::string_view symbol, IMarketQuoteListener* listener);  // the first such pair
    // Listeners may come and go meanwhile: one that has gone isn't called any more.
    void notify(const IMarketQuote& quote) const;

private:
    using Entry = std::pair<std::string, IMarketQuoteListener*>;

    std::vector<Entry> mListeners;
};

}  // namespace net
