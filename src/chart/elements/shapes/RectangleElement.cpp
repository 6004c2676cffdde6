#include "chart/elements/shapes/RectangleElement.h"

#include <algorithm>
#include <utility>

#include "chart/elements/ElementGeometry.h"
#include "chart/elements/lines/Line.h"

namespace chart {

using base::Point;

namespace {

// Clockwise from the top left corner.
std::array<std::pair<Point, Point>, 4> edgesOf(const base::Rect& box) {
    const Point a = box.origin(), b{box.right(), box.y}, c{box.right(), box.bottom()}, d{box.x, box.bottom()};
    return {{{a, b}, {b, c}, {c, d}, {d, a}}};
}

}  // namespace

std::shared_ptr<IChartElementSettings> RectangleElement::createSettings() const {
    return std::make_shared<RectangleSettings>();
}

const TwoVertexShapeElement::Handles& RectangleElement::handles() const {
    static constexpr Handles corners{
        {{PART_TOPLEFT, 0, 0}, {PART_TOPRIGHT, 1, 0}, {PART_BOTTOMRIGHT, 1, 1}, {PART_BOTTOMLEFT, 0, 1}}};
    return corners;
}

void RectangleElement::render(stage::Graphics& graphics, const base::Rect& box, const base::Rect& visible) const {
    if (mSettings->showBackground) {
        graphics.fill(mSettings->backgroundColor, BACKGROUND_ALPHA);
        graphics.rect(box.intersected(visible));
        graphics.endFill();
    }
    const auto dashes = DrawUtils::styleToPattern(mSettings->borderStyle);
    graphics.stroke(crispStroke(borderWidth(), mSettings->borderColor,
                                dashes.pattern.isSolid() ? base::Caps::square : base::Caps::none));
    for (const auto& [from, to] : edgesOf(box)) DrawUtils::drawPatternLine(graphics, from, to, dashes, {}, visible);
}

bool RectangleElement::hitOutline(Point point, const base::Rect& box) const {
    return std::ranges::any_of(
        edgesOf(box), [&](const auto& edge) { return Line::hitLineElement(point, edge.first, edge.second); });
}

std::optional<Point> RectangleElement::closestOutlinePoint(Point to, const base::Rect& box) const {
    const double x = std::clamp(to.x, box.x, box.right()), y = std::clamp(to.y, box.y, box.bottom());
    return std::ranges::min({Point{x, box.y}, {x, box.bottom()}, {box.x, y}, {box.right(), y}}, {},
                            [&](Point candidate) { return pointDistance(candidate, to); });
}

}  // namespace chart
