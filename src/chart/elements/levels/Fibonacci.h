// A multi-level drawing with a trend line between its points.
#pragma once

#include "chart/elements/levels/MultyLevelElement.h"

namespace chart {

class Fibonacci : public MultyLevelElement {
public:
    std::vector<base::Point> getPartPoints(ElementPart part) const override;

protected:
    bool isTrendLineVisible() const override;
    void drawTrendLine(stage::Graphics& graphics, const IConverter& converter) const override;

    // One leg of the trend line, with handles while the drawing is selected.
    void drawBulletLine(stage::Graphics& graphics, base::Point from, base::Point to,
                        const IConverter& converter) const;

private:
    const FibonacciSettings& fibonacciSettings() const { return static_cast<FibonacciSettings&>(*mSettings); }
};

}  // namespace chart
