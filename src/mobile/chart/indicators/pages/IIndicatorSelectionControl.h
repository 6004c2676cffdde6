// A list, or a page with lists, in which the trader chooses indicators.
#pragma once

#include "chart/elements/indicators/IndicatorConfig.h"

namespace mobile {

class IIndicatorSelectionControl {
public:
    virtual ~IIndicatorSelectionControl() = default;

    virtual chart::IndicatorConfigs selectedIndicators() const = 0;  // new objects, which the caller may change
    virtual bool isSelectionEmpty() const = 0;
};

}  // namespace mobile
