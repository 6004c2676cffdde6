// The price axis at the right of every area. It chooses the price levels, which the grid and a left axis share.
#pragma once

#include "chart/axis/VScrollableRule.h"

namespace chart {

class MainPriceRule final : public VScrollableRule {
public:
    MainPriceRule(IRuleCanvas& canvas, int cellSize) : VScrollableRule(canvas, cellSize), mUsualCell(cellSize) {}

    std::shared_ptr<VScrollableRule> overlayRule() const { return mOverlayRule.lock(); }  // gets the same levels
    void setOverlayRule(const std::shared_ptr<VScrollableRule>& rule) { mOverlayRule = rule; }

    // Chooses a round step that makes a grid cell about once to twice as high as the configured size. The canvas
    // calls it before each paint.
    void recalcPriceLevels();

private:
    double pointSize(const IConverter& converter) const;
    double chooseStep(const IConverter& converter, double point);

    const int mUsualCell;  // as configured, in pixels
    std::weak_ptr<VScrollableRule> mOverlayRule;
};

}  // namespace chart
