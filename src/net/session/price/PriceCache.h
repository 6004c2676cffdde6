// The quotes that wait for the next flush, at most one for each offer: a later quote is merged into it.
#pragma once

#include <cstddef>
#include <cstdint>
#include <functional>
#include <map>
#include <memory>
#include <utility>

#include "net/session/price/MarketDataMessage.h"

namespace base {
class Loop;
}

namespace net {

class ISymbolInfoProvider;

class PriceCache {
public:
    using Pending = std::map<std::int32_t, MarketDataMessage>;  // in the order of their offers

    using Clock = std::function<base::CivilTime()>;

    // Without a clock of the present time in UTC, quotes get that of the loop.
    PriceCache(const base::Loop& loop, std::shared_ptr<ISymbolInfoProvider> symbols, Clock utc = {});

    // The pending quote of that offer, or a new one with its markups, dated now and without market depth. Null for
    // an unknown offer id. Valid until the next `takeAll`.
    MarketDataMessage* createPriceById(std::int32_t offerId);

    const Pending& pending() const { return mPending; }
    Pending takeAll() { return std::exchange(mPending, {}); }

private:
    static constexpr std::size_t maximumPending = 20'000;  // a limit against a server that names too many offers

    const std::shared_ptr<ISymbolInfoProvider> mSymbols;
    const Clock mUTC;
    Pending mPending;
};

}  // namespace net
