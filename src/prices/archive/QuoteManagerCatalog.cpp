#include "prices/archive/QuoteManagerCatalog.h"

#include "base/NumberText.h"
#include "base/XmlNode.h"
#include "prices/archive/ParserTools.h"

namespace prices {
namespace {

std::shared_ptr<QuoteManagerInstrument> instrumentOf(const base::XmlNode& symbol) {
    const auto integer = [&](std::string_view name) { return base::lenientInt(symbol.attribute(name)); };
    return std::make_shared<QuoteManagerInstrument>(
        symbol.attribute("name"), integer("precision"), base::lenientNumber(symbol.attribute("point-size")),
        QuoteManagerInstrument::Contract{.contractCurrency = symbol.attribute("contract-currency"),
                                         .baseUnitSize = integer("base-unit-size"),
                                         .instrumentType = integer("instrument-type"),
                                         .contractMultiplier = integer("contract-multiplier"),
                                         .startDate = ParserTools::parseDate(symbol.attribute("start-date")),
                                         .endDate = ParserTools::parseDate(symbol.attribute("end-date"))});
}

}  // namespace

base::Result<QuoteManagerCatalog> QuoteManagerCatalog::parse(std::string_view xml) {
    const auto root = base::XmlNode::parse(xml);
    if (!root) return root.error();

    QuoteManagerCatalog catalog;
    for (const auto& symbol : (*root)->elements("", "symbol")) catalog.addSymbol(*symbol);
    return catalog;
}

void QuoteManagerCatalog::addSymbol(const base::XmlNode& symbol) {
    const auto [instrument, isNewInstrument] =
        mInstrumentPositions.emplace(symbol.attribute("name"), mInstruments.size());
    if (isNewInstrument) mInstruments.push_back(instrumentOf(symbol));

    const auto [stream, isNewStream] =
        mStreamPositions.emplace(symbol.attribute("price-stream"), mPriceStreams.size());
    if (isNewStream) mPriceStreams.push_back({stream->first, symbol.attribute("default") == "true"});

    mInstruments[instrument->second]->addPriceStream(mPriceStreams[stream->second]);
}

const QuoteManagerInstrument* QuoteManagerCatalog::findInstrument(std::string_view name) const {
    const auto found = mInstrumentPositions.find(name);
    return found == mInstrumentPositions.end() ? nullptr : mInstruments[found->second].get();
}

const QuoteManagerPriceStream* QuoteManagerCatalog::findPriceStream(std::string_view name) const {
    const auto found = mStreamPositions.find(name);
    return found == mStreamPositions.end() ? nullptr : &mPriceStreams[found->second];
}

}  // namespace prices
