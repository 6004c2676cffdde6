// What one kind of chart screen has stored: its indicators, and its drawings for each symbol.
#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "chart/elements/indicators/IndicatorConfigCollection.h"
#include "mobile/chart/store/ChartElementMetaData.h"

namespace mobile {

struct ChartViewElementsConfig {
    using Records = std::vector<ChartElementMetaData>;

    Records getElementsForSymbol(std::string_view symbol) const {
        const auto found = elementsBySymbol.find(symbol);
        return found == elementsBySymbol.end() ? Records() : found->second;
    }
    void setElementsForSymbol(std::string symbol, Records records) {
        elementsBySymbol.insert_or_assign(std::move(symbol), std::move(records));
    }

    // An area is named after its indicator's parameters and the symbol, so an edit renames it for all symbols. The
    // lists hold the names of the same areas on the chart of `symbol`; if their lengths differ nothing is renamed.
    void renameAreas(std::vector<std::string> before, std::vector<std::string> after, std::string_view symbol);

    bool showIndicators = true;
    chart::IndicatorConfigCollection indicators;
    std::map<std::string, Records, std::less<>> elementsBySymbol;  // each list in drawing order
};

}  // namespace mobile
