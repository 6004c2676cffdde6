// Draws the periods of one output group of an indicator. The arguments are those of `IDataPainter`.
#pragma once

#include "chart/frames/IConverter.h"
#include "chart/frames/IPeriodConverter.h"
#include "stage/Graphics.h"

namespace indicators {
class IndicatorOutputGroup;
}

namespace chart {

class IIndicatorOutputGroupPainter {
public:
    virtual ~IIndicatorOutputGroupPainter() = default;

    virtual void paint(stage::Graphics& surface, const indicators::IndicatorOutputGroup& group,
                       const IConverter& converter, const IPeriodConverter& periods, int from, int to,
                       bool selected) const = 0;
};

}  // namespace chart
