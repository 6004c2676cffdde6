// Reads price data in the extended binary form: as the plain one behind three bytes, each quote with time and
// volume.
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
