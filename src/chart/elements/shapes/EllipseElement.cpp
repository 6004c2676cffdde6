#include "chart/elements/shapes/EllipseElement.h"

#include "chart/elements/shapes/EllipsePainter.h"

namespace chart {

std::shared_ptr<IChartElementSettings> EllipseElement::createSettings() const {
    return std::make_shared<EllipseSettings>();
}

const TwoVertexShapeElement::Handles& EllipseElement::handles() const {
    static constexpr Handles axisEnds{
        {{PART_LEFT, 0, 0.5}, {PART_TOP, 0.5, 0}, {PART_RIGHT, 1, 0.5}, {PART_BOTTOM, 0.5, 1}}};
    return axisEnds;
}

void EllipseElement::render(stage::Graphics& graphics, const base::Rect& box, const base::Rect& visible) const {
    EllipsePainter::drawEllipse(graphics, box, visible, *mSettings, borderWidth(), BACKGROUND_ALPHA);
}

bool EllipseElement::hitOutline(base::Point point, const base::Rect& box) const {
    const auto distance = EllipsePainter::getDistanceToEllipse(point, box);
    return distance && *distance <= hitDistance();
}

std::optional<base::Point> EllipseElement::closestOutlinePoint(base::Point to, const base::Rect& box) const {
    return EllipsePainter::getClosestPoint(to, box);
}

}  // namespace chart
