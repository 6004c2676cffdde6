// An ellipse with upright axes. It is hit on its curve and resized at the ends of its axes.
#pragma once

#include "chart/elements/shapes/TwoVertexShapeElement.h"

namespace chart {

class EllipseElement : public TwoVertexShapeElement {
public:
    static constexpr ElementPart PART_ELLIPSE = PART_OUTLINE, PART_LEFT = 2, PART_TOP = 3, PART_RIGHT = 4,
                                 PART_BOTTOM = 5;

    static std::string NAME_PREFIX() { return getNamePrefix("NameEllipse", "Ellipse"); }

    const ElementType& type() const override { return ElementType::ELLIPSE; }
    std::shared_ptr<IChartElementSettings> createSettings() const override;

protected:
    const Handles& handles() const override;
    void render(stage::Graphics& graphics, const base::Rect& box, const base::Rect& visible) const override;
    bool hitOutline(base::Point point, const base::Rect& box) const override;
    std::optional<base::Point> closestOutlinePoint(base::Point to, const base::Rect& box) const override;
};

}  // namespace chart
