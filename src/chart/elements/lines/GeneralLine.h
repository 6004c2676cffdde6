// A trend line. The trader drags either end or the whole line.
#pragma once

#include "chart/elements/lines/Line.h"

namespace chart {

class GeneralLine : public Line {
public:
    static std::string NAME_PREFIX() { return getNamePrefix("NameLine", "Line"); }

    const ElementType& type() const override { return ElementType::LINE; }
    std::shared_ptr<IChartElementSettings> createSettings() const override {
        return std::make_shared<LineSettings>();
    }
    void setSettings(std::shared_ptr<IChartElementSettings> settings) override;

    Cursor getCursorClass(ElementPart part) const override;
    std::vector<base::Point> getPartPoints(ElementPart part) const override;
    Snapping getPartSnapping(ElementPart part, int index) const override;
    void calculatePartPoint(int bars, double price, ElementPart part, base::Point& point, int index,
                            Snapping snapping = {}) override;
    void movePartPoint(ElementPart part, int index, base::Point point, Snapping snapping = {}) override;

protected:
    GeneralLineSettings& lineSettings() const { return static_cast<GeneralLineSettings&>(*mSettings); }

    ChartPoint start() const override { return {lineSettings().startDate, lineSettings().startRate}; }
    ChartPoint end() const override { return {lineSettings().endDate, lineSettings().endRate}; }
    bool isStartExtended() const override { return lineSettings().isStartExtended; }
    bool isEndExtended() const override { return lineSettings().isEndExtended; }

    bool hasLabel() const override { return true; }
    bool isLabelVisible() const override { return lineSettings().showLabel; }
    void setIsLabelVisible(bool visible) override { lineSettings().showLabel = visible; }
};

}  // namespace chart
