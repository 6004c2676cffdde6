// How close, in pixels, a point must come to an element to hit it. The host sets this for its screen density.
#pragma once

#include "base/Context.h"

namespace chart {

struct ChartElementTraits {
    static ChartElementTraits& instance() { return base::Context::current().get<ChartElementTraits>(); }

    double hitDistance = 5;         // to a stroke
    double hitDistanceMarker = 10;  // to the marker at an end or a corner
};

}  // namespace chart
