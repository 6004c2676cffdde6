// A filled arrow whose tip stands at a date and a rate. It has no label.
#pragma once

#include <optional>

#include "chart/elements/CustomizableElement.h"
#include "chart/elements/settings/ShapeSettings.h"

namespace chart {

class ArrowElement : public CustomizableElement<ArrowSettings> {
public:
    static std::string NAME_PREFIX() { return getNamePrefix("NameArrow", "Arrow"); }

    const ElementType& type() const override { return ElementType::ARROW; }
    std::shared_ptr<IChartElementSettings> createSettings() const override;
    void draw() override;
    bool hit(double x, double y) override;
    void move(int bars, double price, ElementPart part) override;

protected:
    ChartElementContainerLayer layer() const override { return ChartElementContainerLayer::TOP_LEVEL; }

private:
    double size() const;

    std::optional<base::Point> mTip;  // of the last draw; none while it is outside the area
};

}  // namespace chart
