// Knows the interaction state by which a canvas routes its input. The chart control is one.
#pragma once

#include "chart/host/ChartState.h"

namespace chart {

class IStateHolder {
public:
    virtual ~IStateHolder() = default;
    virtual ChartState getState() const = 0;
};

}  // namespace chart
