// Where the prices of a connection go: to the offers at each flush, and to the quote listeners at once.
#pragma once

#include <functional>
#include <memory>

#include "base/CivilTime.h"

namespace model {
class FXDataModel;
}

namespace net {

class IMarketDataReceiver;
class ISymbolInfoProvider;
class MarketQuoteListenerList;

struct PriceTarget {
    // The offers of all groups.
    static PriceTarget offersOf(model::FXDataModel& model, MarketQuoteListenerList& listeners);

    std::shared_ptr<IMarketDataReceiver> receiver;
    std::shared_ptr<ISymbolInfoProvider> symbols;
    MarketQuoteListenerList* listeners;         // outlives the connection
    std::function<base::CivilTime()> utc = {};  // the time of quotes that carry none; see PriceCache
    std::function<void()> heard = {};           // called when the server has sent a whole message; may be empty
    // Whether the server can be asked for a sign of life. All its connections share the answer.
    std::shared_ptr<bool> canBeAsked = std::make_shared<bool>(true);
};

}  // namespace net
