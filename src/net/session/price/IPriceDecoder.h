// Reads price data in one of the forms that price servers send.
#pragma once

#include <functional>
#include <string_view>

namespace net {

class IMarketQuote;
class PriceCache;

using QuoteCallback = std::function<void(const IMarketQuote&)>;

class IPriceDecoder {
public:
    virtual ~IPriceDecoder() = default;

    // Puts the quotes into the cache and calls back after each one. If the data is truncated, the quotes before the
    // cut are kept.
    virtual void decodeData(std::string_view data, PriceCache& cache, const QuoteCallback& quote) = 0;
};

}  // namespace net
