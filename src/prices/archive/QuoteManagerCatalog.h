// The symbols and price streams of the public price archive, in the order in which its catalog first names them.
#pragma once

#include <map>
#include <memory>
#include <string_view>
#include <vector>

#include "base/Result.h"
#include "prices/archive/QuoteManagerInstrument.h"

namespace base {
class XmlNode;
}

namespace prices {

class QuoteManagerCatalog {
public:
    // Reads "catalog.xml", which has one "symbol" element per pair of symbol and stream. The first element that
    // names a symbol decides its attributes, and the first that names a stream decides whether it is a default
    // stream.
    static base::Result<QuoteManagerCatalog> parse(std::string_view xml);

    const std::vector<std::shared_ptr<QuoteManagerInstrument>>& instruments() const { return mInstruments; }
    const std::vector<QuoteManagerPriceStream>& priceStreams() const { return mPriceStreams; }
    const QuoteManagerInstrument* findInstrument(std::string_view name) const;    // null when there is none
    const QuoteManagerPriceStream* findPriceStream(std::string_view name) const;  // null when there is none

private:
    using Positions = std::map<std::string, std::size_t, std::less<>>;

    void addSymbol(const base::XmlNode& symbol);

    std::vector<std::shared_ptr<QuoteManagerInstrument>> mInstruments;
    std::vector<QuoteManagerPriceStream> mPriceStreams;
    Positions mInstrumentPositions;
    Positions mStreamPositions;
};

}  // namespace prices
