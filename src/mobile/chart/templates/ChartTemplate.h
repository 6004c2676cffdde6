// The look of one chart, saved under a name that the trader chooses.
#pragma once

#include <optional>
#include <string>

#include "chart/elements/indicators/IndicatorConfigCollection.h"
#include "chart/series/DisplayKind.h"
#include "mobile/chart/store/ChartElementMetaData.h"
#include "prices/PriceType.h"

namespace mobile {

struct ChartTemplate {
    std::string name;
    std::string instrument;  // the symbol that the drawings belong to
    chart::IndicatorConfigCollection indicators;
    std::optional<ChartElementRecords> elements;  // none if the file has no list: the chart then keeps its own
    prices::PriceType priceMode = prices::PriceType::BID;
    chart::DisplayKind displayMode = chart::DisplayKind::Candle;
    bool maximized = false, expanded = false, autoScaleEnabled = false;
    std::string colorScheme;
};

}  // namespace mobile
