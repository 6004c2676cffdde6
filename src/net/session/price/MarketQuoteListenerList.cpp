/*
 * Matches listeners to a quote by its instrument, in the order in which they were added. notify
 * collects the matches before it calls them, so a listener can change the list during its call.
 */
#include "net/session/price/MarketQuoteListenerList.h"

#include <algorithm>

namespace net {

bool MarketQuoteListenerList::remove(std::string_view symbol, IMarketQuoteListener* listener) {
    const auto found = std::ranges::find_if(
        mListeners, [&](auto& entry) { return entry.second == listener && entry.first == symbol; });
    if (found == mListeners.end()) return false;
    mListeners.erase(found);
    return true;
}

void MarketQuoteListenerList::notify(const IMarketQuote& quote) const {
    std::vector<Entry> called;  // allocates nothing for the many quotes that nobody follows
    for (const auto& entry : mListeners) {
        if (entry.first == quote.instrument()) called.push_back(entry);
    }
    for (const auto& entry : called) {
        // If the first listener removes the second, the second is skipped. One added meanwhile
        // waits for the next quote.
        if (std::ranges::find(mListeners, entry) != mListeners.end()) entry.second->receiveMarketQuote(quote);
    }
}

}  // namespace net
