// A horizontal line across its area, with the rate in a tag on the price axis.
#pragma once

#include "chart/elements/lines/TaggedLine.h"

namespace chart {

class HLine : public TaggedLine {
public:
    static std::string getDefaultName(double rate, const IElementArea& area);

    const ElementType& type() const override { return ElementType::HLINE; }
    std::shared_ptr<IChartElementSettings> createSettings() const override;
    void setSettings(std::shared_ptr<IChartElementSettings> settings) override;

protected:
    HorzLineSettings& horzLineSettings() const { return static_cast<HorzLineSettings&>(*mSettings); }

    ChartPoint start() const override { return {{}, horzLineSettings().rate}; }
    ChartPoint end() const override { return start(); }
    void render(const IConverter& converter) override;
    Segment convertToScreen(const IConverter& converter) override;
    void drawBullets(stage::Graphics& graphics, const Segment& segment) override;

    std::string defaultName() const override { return getDefaultName(horzLineSettings().rate, *area()); }
    void movePosition(int /*bars*/, double price) override { horzLineSettings().rate += price; }
    IRule* tagRule(const IElementArea& area) const override;
    std::shared_ptr<Tag> createPlainTag() const override;
};

}  // namespace chart
