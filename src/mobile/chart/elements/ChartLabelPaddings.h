// Where the text of a tool begins in a chart area. In the price area it leaves room for the buttons above it.
#pragma once

#include "base/drawing/Geometry.h"
#include "chart/elements/ChartAreaType.h"
#include "stage/styles/ByDevice.h"

namespace mobile {

struct ChartLabelPaddings {
    static base::Point getTopLeft(chart::ChartAreaType type) {
        const double y = type == chart::ChartAreaType::Price
                             ? stage::byDevice({.phone = {32, 48, 65}, .tablet = {48, 48, 96}})
                             : stage::byDevice({.phone = {6, 9, 13}, .tablet = {9, 9, 18}});
        return {stage::byDevice({.phone = {6, 9, 13}, .tablet = {9, 9, 19}}), y};
    }
};

}  // namespace mobile
