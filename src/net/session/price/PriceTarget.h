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
    std::function<void()> heard = {};  // called when the server has sent something that is not late; may be empty
    // What the server does when it is asked for a sign of life. All its connections share this.
    enum class Reaction { unknown, answers, hangsUp };
    std::shared_ptr<Reaction> reaction = std::make_shared<Reaction>(Reaction::unknown);
};

}  // namespace net
