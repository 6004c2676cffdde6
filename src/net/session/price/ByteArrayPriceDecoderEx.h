// Reads price data in the extended binary form: three leading bytes, then the plain form with a time and a volume
// in each quote.
#pragma once

#include "net/session/price/ByteArrayPriceDecoder.h"

namespace net {

class ByteArrayPriceDecoderEx final : public ByteArrayPriceDecoder {
public:
    using ByteArrayPriceDecoder::ByteArrayPriceDecoder;

    void decodeData(std::string_view data, PriceCache& cache, const QuoteCallback& quote) override;

protected:
    void readMarketDataHeader(base::ByteReader& in, MarketDataMessage& message) const override;
};

}  // namespace net
