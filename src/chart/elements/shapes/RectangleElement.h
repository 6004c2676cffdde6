// A rectangle. It is hit on its edges and resized at its corners.
#pragma once

#include "chart/elements/shapes/TwoVertexShapeElement.h"

namespace chart {

class RectangleElement : public TwoVertexShapeElement {
public:
    static constexpr ElementPart PART_RECT = PART_OUTLINE, PART_TOPLEFT = 2, PART_TOPRIGHT = 3,
                                 PART_BOTTOMRIGHT = 4, PART_BOTTOMLEFT = 5;

    static std::string NAME_PREFIX() { return getNamePrefix("NameRectangle", "Rectangle"); }

    const ElementType& type() const override { return ElementType::RECTANGLE; }
    std::shared_ptr<IChartElementSettings> createSettings() const override;

protected:
    const Handles& handles() const override;
    void render(stage::Graphics& graphics, const base::Rect& box, const base::Rect& visible) const override;
    bool hitOutline(base::Point point, const base::Rect& box) const override;
    std::optional<base::Point> closestOutlinePoint(base::Point to, const base::Rect& box) const override;
};

}  // namespace chart
