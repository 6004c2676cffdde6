// Where the text of a tool begins in a chart area. In the price area it leaves room for the buttons above it.
#pragma once

#include "base/drawing/Geometry.h"
#include "chart/elements/ChartAreaType.h"
#include "stage/styles/ByDevice.h"

namespace mobile {

struct ChartLabelPaddings {
    static base::Point getTopLeft(chart::ChartAreaType type) {
        const double y = type == chart::ChartAreaType::Price ? stage::byDevice({65, 96, 48, 32, 48})
                                                             : stage::byDevice({13, 18, 9, 6, 9});
        return {stage::byDevice({13, 19, 9, 6, 9}), y};
    }
};

}  // namespace mobile
