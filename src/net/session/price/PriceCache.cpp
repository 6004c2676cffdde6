/*
 * Finds or makes the pending quote of an offer, for the caller to fill in. Entries from an earlier
 * quote stay until they are overwritten, while the date and the market depth start afresh at each
 * call.
 */
#include "net/session/price/PriceCache.h"

#include "base/Loop.h"
#include "base/TimeZoneManager.h"
#include "model/offer/OfferMarketDepth.h"
#include "net/session/price/ISymbolInfoProvider.h"

namespace net {

PriceCache::PriceCache(const base::Loop& loop, std::shared_ptr<ISymbolInfoProvider> symbols, Clock utc)
    : mSymbols(std::move(symbols)), mUTC(utc ? std::move(utc) : [&loop] {
          return base::TimeZoneManager::instance().convertLocalTimeZoneToUTC(loop.wallClock());
      }) {}

MarketDataMessage* PriceCache::createPriceById(std::int32_t offerId) {
    auto found = mPending.find(offerId);
    if (found == mPending.end()) {
        // The limit stops new offers only: with 20,000 pending, quotes for those are still merged,
        // and another id gets null.
        if (offerId < 0 || mPending.size() == maximumPending) return nullptr;
        found = mPending.try_emplace(offerId).first;
        found->second.offerId = offerId;
        // Markups are read once, when the pending quote is made. An offer that isn't found still
        // gets a quote, with markups of 0.
        if (const auto info = mSymbols->getInfo(offerId)) {
            found->second.sellAdj = info->sellAdj;
            found->second.buyAdj = info->buyAdj;
        }
    }
    auto& message = found->second;
    message.setDate(mUTC());
    message.marketDepth = std::make_shared<model::OfferMarketDepth>();
    return &message;
}

}  // namespace net
