/*
 * Creates, swaps and removes the axis at the left edge of the chart's areas. The price area makes
 * the labelled axis for its first loaded overlay, then has the areas of the chart add a bare axis,
 * so that their left edges match. Each swap goes through `setRule`, which keeps the canvas, the
 * layout and the right-hand rule in step.
 */
#include "chart/control/OverlayRules.h"

#include "chart/area/ChartCorner.h"
#include "chart/axis/CrossCursor.h"
#include "chart/axis/OverlayPriceRule.h"
#include "chart/control/ChartCanvas.h"
#include "chart/control/ChartControl.h"
#include "chart/elements/prices/MarketPrice.h"
#include "chart/labels/VertRuleLabelFormatter.h"

namespace chart {

void OverlayRules::createOverlayRule(PriceOverlayElement& overlay) {
    if (mRule) return;
    auto& canvas = mArea.getCanvas();
    const auto instrument = overlay.settings().instrument;
    const auto rule = stage::make<OverlayPriceRule>(
        canvas, canvas.viewSettings().vertCellSize(), [&canvas, instrument](double price) {
            return canvas.overlayConverterRegistry()->getRateConverter(*instrument).convertMainToOverlay(price);
        });
    // The flag is subtracted as 0 or 1: a precision of 5 with half pips gives labels of 4
    // decimals, and a precision of 0 stays 0.
    const bool dropsHalfPip = instrument->getPrecision() > 0 && instrument->hasHalfPip();
    rule->setLabelFormatter(std::make_shared<VertRuleLabelFormatter>(instrument->getPrecision() - dropsHalfPip));
    setRule(rule);
    mOverlay = std::static_pointer_cast<PriceOverlayElement>(overlay.shared_from_this());
    if (canvas.viewSettings().getBoolean(ChartViewSettings::SHOW_RULE_UNITS)) {
        mLayout.setTopLeftCorner(stage::make<ChartCorner>(ChartCorner::LOCATION_TOPLEFT));
        mLayout.setBottomLeftCorner(stage::make<ChartCorner>(ChartCorner::LOCATION_BOTTOMLEFT));
    }
    createOverlayLabels();
    // The loop also reaches this area, but its rule is already set, so the call returns at once
    // there.
    for (auto* area : mArea.chartCtrl()->getAreas()) area->overlayRules().createLeftRateRule();
}

// Also called when the market price line is created after the axis. Without a living overlay it
// does nothing.
void OverlayRules::createOverlayLabels() {
    const auto overlay = mOverlay.lock();
    if (!overlay) return;
    auto& canvas = mArea.getCanvas();
    if (auto* cursor = canvas.crossCursor()) {
        cursor->createOverlayLabel([&canvas, instrument = overlay->settings().instrument] {
            return canvas.overlayConverter(*instrument);
        });
    }
    if (auto* line = canvas.priceLines().marketPrice())
        line->createOverlayLabel([overlay] { return overlay->outputRootHistory(); });
}

void OverlayRules::removeOverlayRule() {
    if (mOverlay.expired()) return;
    auto& canvas = mArea.getCanvas();
    if (auto* line = canvas.priceLines().marketPrice()) line->removeOverlayLabel();
    if (auto* cursor = canvas.crossCursor()) cursor->removeOverlayLabel();
    // From here `overlayRule` returns null, even before the rules themselves are taken away below.
    mOverlay.reset();
    mLayout.setTopLeftCorner(nullptr);
    mLayout.setBottomLeftCorner(nullptr);
    for (auto* area : mArea.chartCtrl()->getAreas()) area->overlayRules().setRule(nullptr);
}

void OverlayRules::createLeftRateRule() {
    if (mRule) return;
    auto& canvas = mArea.getCanvas();
    const auto rule = stage::make<VScrollableRule>(canvas, canvas.viewSettings().vertCellSize());
    rule->setShowLabels(false);
    rule->setLeftAlignedRule(true);
    setRule(rule);
}

void OverlayRules::setRule(std::shared_ptr<VScrollableRule> rule) {
    // The old rule leaves the canvas and is finalized before its successor is stored. A null
    // `rule` just clears the place.
    if (mRule) {
        mArea.getCanvas().removeRule(*mRule);
        mRule->finalize();
    }
    mRule = std::move(rule);
    mLayout.setOverlayRule(mRule);
    mArea.getVRule()->setOverlayRule(mRule);
    if (mRule) mArea.getCanvas().addRule(mRule);
    mArea.invalidate();
}

}  // namespace chart
