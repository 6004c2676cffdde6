// An ordered list of indicator configurations.
#pragma once

#include "chart/elements/indicators/IndicatorConfig.h"

namespace chart {

class IndicatorConfigCollection {
public:
    IndicatorConfigCollection() = default;
    explicit IndicatorConfigCollection(const IndicatorConfigs& configs);  // holds clones of them

    IndicatorConfigs& items() { return mValues; }
    const IndicatorConfigs& items() const { return mValues; }

    void remove(const IndicatorConfigRef& config);  // that very object, not an equal one
    void sortByName();
    int findEqual(const IndicatorConfig& config) const;  // -1 if there is none

private:
    IndicatorConfigs mValues;
};

}  // namespace chart
