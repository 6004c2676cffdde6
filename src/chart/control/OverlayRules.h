// The axis at the left edge of an area while the price area shows an overlay. In the price area it is labelled in
// the overlay's prices; in the other areas it has no labels and only keeps the canvases aligned.
#pragma once

#include <memory>

namespace chart {

class AreaLayout;
class ChartArea;
class PriceOverlayElement;
class VScrollableRule;

class OverlayRules {
public:
    OverlayRules(ChartArea& area, AreaLayout& layout) : mArea(area), mLayout(layout) {}

    VScrollableRule* overlayRule() const { return mOverlay.expired() ? nullptr : mRule.get(); }  // the labelled one

    // On the price area; they also serve the other areas. Only the first overlay gets an axis.
    void createOverlayRule(PriceOverlayElement& overlay);
    void removeOverlayRule();
    void createOverlayLabels();  // the overlay's tags of the cross cursor and of the market price line

    void createLeftRateRule();  // unless the area has an axis there

private:
    void setRule(std::shared_ptr<VScrollableRule> rule);

    ChartArea& mArea;
    AreaLayout& mLayout;
    std::shared_ptr<VScrollableRule> mRule;
    std::weak_ptr<PriceOverlayElement> mOverlay;
};

}  // namespace chart
