// The left axis of the price area while a price overlay is drawn in it: the same levels, in the overlay's prices.
#pragma once

#include <functional>

#include "chart/axis/VScrollableRule.h"

namespace chart {

class OverlayPriceRule final : public VScrollableRule {
public:
    // Gives the overlay's price that is drawn at the height of a price of the main instrument.
    using MainToOverlay = std::function<double(double price)>;

    OverlayPriceRule(IRuleCanvas& canvas, int cellSize, MainToOverlay toOverlay)
        : VScrollableRule(canvas, cellSize), mToOverlay(std::move(toOverlay)) {
        setLeftAlignedRule(true);
    }

protected:
    std::string formatPriceLevel(double price) const override {
        return VScrollableRule::formatPriceLevel(mToOverlay(price));
    }

private:
    MainToOverlay mToOverlay;
};

}  // namespace chart
