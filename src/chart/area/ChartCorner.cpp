/*
 * Draws the four edges of a corner as one clockwise path, each in the axis or the marks colour
 * according to a table keyed by location. The location also decides the measured height, so
 * changing it asks for both a new measurement and a new drawing. Colours are read while drawing,
 * which is why an option change only needs to invalidate the display.
 */
#include "chart/area/ChartCorner.h"

#include <algorithm>
#include <array>

#include "chart/axis/Rule.h"
#include "config/options/Options.h"
#include "stage/Events.h"

namespace chart {

namespace {
// The edges that touch the canvas or a stripe have the colour of the marks, the outer ones that of the axis.
struct CornerEdges {
    std::string_view location;
    std::array<bool, 4> isOuter;  // top, right, bottom, left
    double endY = 0;              // of the left edge
};
constexpr CornerEdges cornerEdges[] = {
    {ChartCorner::LOCATION_TOPLEFT, {true, false, false, true}},
    {ChartCorner::LOCATION_TOPRIGHT, {true, true, false, false}, 1},
    {ChartCorner::LOCATION_BOTTOMRIGHT, {false, true, true, false}},
    {ChartCorner::LOCATION_BOTTOMLEFT, {false, false, true, true}},
};
}  // namespace

ChartCorner::ChartCorner(std::string_view location) : mLocation(location) {
    mOptionChange = config::Options::addOptionChangedListener([this](auto&) { invalidateDisplay(); });
}

void ChartCorner::setCornerLocation(std::string_view location) {
    if (mLocation == location) return;
    mLocation = location;
    invalidateSize();
    invalidateDisplay();
    dispatch(stage::PropertyEvent("cornerLocation"));
}

void ChartCorner::measure() {
    const bool top = mLocation == LOCATION_TOPLEFT || mLocation == LOCATION_TOPRIGHT;
    // With a stripe width of 17, a top corner measures 16 by 15 and a bottom one 16 by 16.
    setMeasuredSize(Rule::STRIPE_WIDTH - 1, Rule::STRIPE_WIDTH - (top ? 2 : 1));
}

void ChartCorner::updateDisplayList(double, double) {
    graphics().clear();
    const auto edges = std::ranges::find(cornerEdges, mLocation, &CornerEdges::location);
    // An unknown location leaves the corner blank, as the old outline is already cleared.
    if (edges == std::end(cornerEdges)) return;

    const auto axisColor = config::Options::getUint("chartAxisColor", Rule::DEFAULT_AXIS_COLOR);
    const auto borderColor = config::Options::getUint("chartScaleMarkColor", Rule::DEFAULT_MARKS_COLOR);
    const double right = measuredWidth() - 1, bottom = measuredHeight() - 1;
    // In the order of isOuter, each edge starting where the last one ended.
    const base::Point ends[] = {{right, 0}, {right, bottom}, {0, bottom}, {0, edges->endY}};
    graphics().moveTo({0, 0});
    for (std::size_t i = 0; i < std::size(ends); ++i) {
        graphics().stroke({.colour = edges->isOuter[i] ? axisColor : borderColor, .crisp = true});
        graphics().lineTo(ends[i]);
    }
}

}  // namespace chart
