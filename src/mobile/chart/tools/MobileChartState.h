// The interaction states that the touch tools add to those of the chart library.
#pragma once

#include "chart/host/ChartState.h"

namespace mobile {

struct MobileChartState {
    static constexpr chart::ChartState Line{100}, HorizontalLine{101}, VerticalLine{102}, FibonacciRetracement{103},
        FibonacciExpansion{104}, Crosshair{105}, Rectangle{106}, Ellipse{107}, Arrow{108};

    static constexpr bool isDrawingTool(chart::ChartState state) {
        return state >= Line && state <= Arrow && state != Crosshair;
    }
};

}  // namespace mobile
