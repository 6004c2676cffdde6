// Reads price data in the plain binary form: blocks of quotes, each with an offer's number and its entries.
#pragma once

#include <memory>

#include "base/ByteReader.h"
#include "net/session/price/ArrayPriceDecoder.h"

namespace net {

class ISymbolInfoProvider;

class ByteArrayPriceDecoder : public ArrayPriceDecoder {
public:
    explicit ByteArrayPriceDecoder(std::shared_ptr<ISymbolInfoProvider> symbols) : mSymbols(std::move(symbols)) {}

    void decodeData(std::string_view data, PriceCache& cache, const QuoteCallback& quote) override;

protected:
    // Reads what lies between an offer's number and its entries; this form has nothing there.
    virtual void readMarketDataHeader(base::ByteReader&, MarketDataMessage&) const {}

private:
    void readQuote(base::ByteReader& in, PriceCache& cache, const QuoteCallback& quote) const;

    const std::shared_ptr<ISymbolInfoProvider> mSymbols;
};

}  // namespace net
