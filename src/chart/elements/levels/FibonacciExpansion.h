// Levels that repeat the move from the start to the end point, beginning at a third point, the wave.
#pragma once

#include "chart/elements/levels/FibonacciRetracement.h"

namespace chart {

class FibonacciExpansion : public FibonacciRetracement {
public:
    const ElementType& type() const override { return ElementType::FIBONACCI_EXPANSION; }
    std::shared_ptr<IChartElementSettings> createSettings() const override;
    void setSettings(std::shared_ptr<IChartElementSettings> settings) override;
    void move(int bars, double price, ElementPart part) override;

protected:
    void locatePoints(const IConverter& converter) override;
    LevelLine getHorzLevelLocation(const ElementLevel& level) const override;
    double getLevelPrice(const ElementLevel& level) const override;
    void drawTrendLine(stage::Graphics& graphics, const IConverter& converter) const override;
    ElementPart partAt(base::Point point) const override;

private:
    FibonacciExpansionSettings& expansionSettings() const {
        return static_cast<FibonacciExpansionSettings&>(*mSettings);
    }

    base::Point mWaveScreen;
};

}  // namespace chart
