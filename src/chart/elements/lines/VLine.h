// A vertical line through all areas of the chart, with the date in a tag on the time axis. It belongs to the
// price area.
#pragma once

#include "chart/elements/AreaShapes.h"
#include "chart/elements/lines/TaggedLine.h"

namespace chart {

class VLine : public TaggedLine, public IControlChartElement {
public:
    static std::string getDefaultName(base::CivilTime date, const IElementArea& area);

    const ElementType& type() const override { return ElementType::VLINE; }
    SurfaceType surfaceType() const override { return SurfaceType::CONTROL; }
    std::shared_ptr<IChartElementSettings> createSettings() const override;
    void setSettings(std::shared_ptr<IChartElementSettings> settings) override;
    void setControlSurface(const std::shared_ptr<IControlSurface>& surface) override {
        mAreaShapes.attach(surface);
    }
    void beforeRemove(IElementArea& area) override;

protected:
    VertLineSettings& vertLineSettings() const { return static_cast<VertLineSettings&>(*mSettings); }

    ChartPoint start() const override { return {vertLineSettings().date, 0}; }
    ChartPoint end() const override { return start(); }
    bool isStartExtended() const override { return true; }  // so that it is hit at any height of any area
    bool isEndExtended() const override { return true; }
    void render(const IConverter& converter) override;
    Segment convertToScreen(const IConverter& converter) override;
    void drawBullets(stage::Graphics&, const Segment&) override {}  // they are drawn per area
    void show(bool visible) override;

    std::string defaultName() const override { return getDefaultName(vertLineSettings().date, *area()); }
    void movePosition(int bars, double price) override;
    IRule* tagRule(const IElementArea& area) const override;
    std::shared_ptr<Tag> createPlainTag() const override;

private:
    void updateTag(double x, const IConverter& converter);
    void drawInArea(SurfaceShape& shape, double x) const;

    AreaShapes mAreaShapes{ChartElementContainerLayer::BOTTOM_LEVEL};
};

}  // namespace chart
