/*
 * Builds the point conversions from the single-axis methods, so that an implementation supplies
 * only those. On the way back x snaps to a whole bar, while the price keeps its fraction.
 */
#include "chart/frames/IConverter.h"

#include <algorithm>

namespace chart {

using base::Point;

Point IConverter::toScreen(Point indexAndPrice) const {
    return {toScreenX(indexAndPrice.x), toScreenY(indexAndPrice.y)};
}

Point IConverter::toScreen2(Point timeAndPrice) const {
    constexpr double limit = 1e15;  // about 30,000 years
    // Casting NaN or a value beyond the integer's range is undefined, hence the clamp.
    const double milliseconds = std::isnan(timeAndPrice.x) ? 0 : std::clamp(timeAndPrice.x, -limit, limit);
    return {toScreenX2(base::CivilTime(static_cast<std::int64_t>(milliseconds))), toScreenY(timeAndPrice.y)};
}

Point IConverter::fromScreen(Point point) const {
    return {static_cast<double>(barAt(point.x)), fromScreenY(point.y)};
}

Point IConverter::fromScreen2(Point point) const {
    return {static_cast<double>(fromScreenX2(point.x).milliseconds()), fromScreenY(point.y)};
}

}  // namespace chart
