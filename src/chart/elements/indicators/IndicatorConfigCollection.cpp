#include "chart/elements/indicators/IndicatorConfigCollection.h"

#include <algorithm>

namespace chart {

IndicatorConfigCollection::IndicatorConfigCollection(const IndicatorConfigs& configs) {
    for (const auto& config : configs) mValues.push_back(config->clone());
}

void IndicatorConfigCollection::remove(const IndicatorConfigRef& config) {
    if (const auto found = std::ranges::find(mValues, config); found != mValues.end()) mValues.erase(found);
}

void IndicatorConfigCollection::sortByName() { std::ranges::stable_sort(mValues, {}, &IndicatorConfig::name); }

int IndicatorConfigCollection::findEqual(const IndicatorConfig& config) const {
    const auto found = std::ranges::find_if(mValues, [&](const auto& item) { return item->compare(config); });
    return found == mValues.end() ? -1 : static_cast<int>(found - mValues.begin());
}

}  // namespace chart
