#include "chart/elements/shapes/ArrowElement.h"

#include "chart/elements/ElementGeometry.h"

namespace chart {

using base::Point;

namespace {

// A step of one pixel in the direction in which the arrow points; none for an unknown direction.
std::optional<Point> arrowHeading(std::string_view direction) {
    if (direction == ArrowSettings::UP) return Point{0, -1};
    if (direction == ArrowSettings::DOWN) return Point{0, 1};
    if (direction == ArrowSettings::LEFT) return Point{-1, 0};
    return direction == ArrowSettings::RIGHT ? std::optional(Point{1, 0}) : std::nullopt;
}

// In shares of the size: how far behind the tip, and how far beside the axis.
constexpr Point arrowOutline[]{{2. / 3, -1. / 3}, {2. / 3, -1. / 6}, {1, -1. / 6}, {1, 1. / 6},
                               {2. / 3, 1. / 6},  {2. / 3, 1. / 3},  {0, 0}};

}  // namespace

std::shared_ptr<IChartElementSettings> ArrowElement::createSettings() const {
    return std::make_shared<ArrowSettings>();
}

double ArrowElement::size() const {
    constexpr double largest = 1000;
    return mSettings->size >= 0 ? std::min(mSettings->size, largest) : 0;
}

void ArrowElement::draw() {
    const auto* converter = readyConverter();
    if (!converter) return;
    auto& graphics = mShape->graphics();
    graphics.clear();
    const auto tip = logicalToScreen(mSettings->startDate, mSettings->startRate, *converter);
    mTip = plotRect(*converter).contains(tip) ? std::optional(tip) : std::nullopt;
    if (!mTip) return;

    const auto heading = arrowHeading(mSettings->direction).value_or(Point{1, 0});
    graphics.stroke({.width = 0, .colour = mSettings->backgroundColor});
    graphics.fill(mSettings->backgroundColor);
    graphics.moveTo(tip);
    for (const auto [behind, beside] : arrowOutline) {
        graphics.lineTo({tip.x + size() * (beside * heading.y - behind * heading.x),
                         tip.y + size() * (beside * heading.x - behind * heading.y)});
    }
    graphics.endFill();
}

bool ArrowElement::hit(double x, double y) {
    const auto heading = mTip ? arrowHeading(mSettings->direction) : std::nullopt;
    if (!heading) return false;
    const Point tail{mTip->x - size() * heading->x, mTip->y - size() * heading->y};
    return boxBetween(*mTip, tail).grown(hitDistance() / 2).contains({x, y});
}

void ArrowElement::move(int bars, double price, ElementPart) {
    const auto* converter = readyConverter();
    if (!converter) return;
    mSettings->startDate = moveDate(mSettings->startDate, bars, *converter);
    mSettings->startRate += price;
}

}  // namespace chart
