/*
 * Lays out a vertical axis from the prices in `mPrices`, which must ascend, using the converter to
 * turn each into a height. `measure` derives the width from a template text and the widest price
 * label known to the canvas. `draw` paints the stripe, places the labels and then hides those
 * covered by tags. When a label turns out wider than any before, the canvas is told. Clicks and
 * finished drags are passed on as events of the rule.
 */
#include "chart/axis/VScrollableRule.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "chart/host/ChartDisplayEvent.h"
#include "chart/host/ChartGridEvent.h"
#include "chart/labels/Tag.h"
#include "chart/labels/VRuleLabel.h"
#include "chart/labels/VertRuleLabelFormatter.h"
#include "chart/options/ChartOptionId.h"
#include "chart/paint/DrawUtils.h"
#include "config/options/Options.h"

namespace chart {

VScrollableRule::VScrollableRule(IRuleCanvas& canvas, int cellSize)
    : Rule(canvas, ScaleDealer::YDIR, ChartOptionId::VRuleTextColor, 0x000000), mCellSize(cellSize) {
    // Null selects the default formatter, so there is one before anything is drawn.
    setLabelFormatter(nullptr);
    keep(subscribe(stage::click, this, &VScrollableRule::onClick));
    keep(scaleDealer().subscribe(ChartGridEvent::SCALE, [this](auto&) {
        if (auto* converter = ownerCanvas() ? ownerCanvas()->converter() : nullptr) converter->yscale(1);
        // The dealer raises its event on itself; it is raised again here for listeners of the
        // rule.
        dispatch(ChartGridEvent(ChartGridEvent::SCALE));
    }));
}

void VScrollableRule::setLabelFormatter(Formatter formatter) {
    mLabelFormatter = formatter ? std::move(formatter) : std::make_shared<VertRuleLabelFormatter>(0);
    // The width belonged to texts of the old formatter. From here on it only grows until the next
    // formatter is set.
    mWidestLabel = 0;
}

std::shared_ptr<RuleLabel> VScrollableRule::createLabel() const {
    const auto background = config::Options::getUint(ChartOptionId::VRuleLabelColor, 0xFFFFFF);
    // A factory, if set, takes precedence over the standard label.
    if (labelFactory()) return labelFactory()->createLabel(labelFormat(), textColor(), background);
    return stage::make<VRuleLabel>(labelFormat(), textColor(), background);
}

void VScrollableRule::onOptionChanged(std::string_view option) {
    Rule::onOptionChanged(option);
    // The base has already renewed the text format, and another font can change the width that the
    // axis needs.
    if (option == ChartOptionId::TextFont) ownerCanvas()->invalidateArea();
}

void VScrollableRule::measure() {
    if (!ownerCanvas()) return;
    measureLabel().setText(ownerCanvas()->horzTagTemplate());
    // Taking the larger of both widths leaves room for the tag template as well as for the price
    // labels. Only the width is measured; the height is given as 0.
    const int labelWidth = std::max(measureLabel().getWidth(), ownerCanvas()->widestPriceLabel());
    setMeasuredSize((showRuleUnits() ? STRIPE_WIDTH : 0) + 2 * LABEL_GAP + labelWidth, 0);
}

void VScrollableRule::draw() {
    const auto* converter = ownerCanvas() ? ownerCanvas()->converter() : nullptr;
    if (!converter) return;
    validateBackground(width(), height());
    setScaleRect(backgroundBox());
    strokes().clear();
    if (showRuleUnits()) drawStripe(*converter);
    placeLabels(*converter);
    hideCoveredLabels();
}

void VScrollableRule::drawStripe(const IConverter& converter) {
    // The stripe lies on the side towards the chart: at the right end of a left axis, at 0
    // otherwise. The colours below swap with it, so the line nearest the chart has the marks
    // colour.
    const double left = mLeftAligned ? width() - STRIPE_WIDTH + 1 : 0, right = left + ruleStrokeLength;
    strokes().stroke(crispStroke(1, mLeftAligned ? axisColor() : marksColor()));
    addStroke({left, 0}, {left, height()});
    strokes().stroke(crispStroke(1, mLeftAligned ? marksColor() : axisColor()));
    addStroke({right, 0}, {right, height()});

    strokes().stroke(crispStroke(1, axisColor(), base::Caps::square));
    if (!ownerCanvas()->isMainPriceArea()) {
        for (const double y : {0.0, height() - 1}) addStroke({left, y}, {right, y});
    }
    // Screen heights grow downwards, so the lower price minus the higher gives a positive spacing:
    // 300 - 260 = 40. This one value serves all levels; with fewer than two prices the full height
    // is used.
    const int spacing = mPrices.size() < 2
                            ? converter.height()
                            : wholePart(converter.toScreenY(mPrices[0]) - converter.toScreenY(mPrices[1]));
    for (std::size_t i = 0; i < mPrices.size(); ++i)
        drawLevelStrokes(left, roundHalfUp(converter.toScreenY(mPrices[i])), spacing, i == 0);
}

// The ticks of a level fill the space up to the next one, and below the lowest.
void VScrollableRule::drawLevelStrokes(double left, double y, int spacing, bool lowest) {
    if (y >= 0 && y <= height()) addStroke({left + ruleStrokeLength, y}, {left, y});
    // Each tick is tested against the height by itself, so a level outside the axis still fills
    // the part of its gap that is visible.
    forEachTick(spacing, [&](double distance, int length) {
        const double from = mLeftAligned ? left + 1 : left + ruleStrokeLength;
        const double to = mLeftAligned ? from + length : from - length;
        // Eighths of the spacing may be fractions. Cutting them keeps ticks on whole pixels: with
        // a spacing of 20 the first lies at 2, not 2.5.
        const double above = y - std::trunc(distance), below = y + std::trunc(distance);
        if (above >= 0 && above <= height()) addStroke({from, above}, {to, above});
        if (lowest && below >= 0 && below < height()) addStroke({from, below}, {to, below});
    });
}

// A label that would be cut at the top or bottom, or would touch the one below, is hidden.
void VScrollableRule::placeLabels(const IConverter& converter) {
    // The count is capped, so there can be fewer labels than prices; the loop therefore runs over
    // the labels.
    setVisibleLabelCount(mShowLabels ? mPrices.size() : 0);
    const double inset = (showRuleUnits() ? ruleStrokeLength : 0) + LABEL_GAP;
    double limit = converter.height();
    int widest = mWidestLabel;
    for (std::size_t i = 0; i < labels().size(); ++i) {
        auto& label = *labels()[i];
        const double top = roundHalfUp(converter.toScreenY(mPrices[i])) - label.getHeight() / 2;
        // Goes from the lowest label up. With a height of 12 and a limit of 284, a top of 274 is
        // hidden because 286 is not below 284, and the limit stays; a top of 259 is then shown.
        label.setVisible(top >= 0 && top + label.getHeight() < limit);
        if (!label.visible()) continue;
        // Set before the position, because on a left axis the position depends on the width of
        // this text.
        label.setText(formatPriceLevel(mPrices[i]));
        label.setPosition({mLeftAligned ? width() - inset - label.getWidth() : inset, top});
        limit = top;
        widest = std::max(widest, label.getWidth());
    }
    // The new width is stored before the canvas is told, so a call back into `widestLabel` already
    // returns it.
    if (std::exchange(mWidestLabel, widest) != widest) ownerCanvas()->onPriceLabelWidened();
}

void VScrollableRule::onClick(stage::PointerEvent& click) {
    // A hit on a price tag is tested first and wins; tags of other types do not count as such a
    // hit.
    const bool onPrice = std::ranges::any_of(
        tags(), [&](const auto& tag) { return tag->type() == TagType::PRICE_DATA && tag->hitPoint(click.point); });
    if (onPrice)
        dispatch(ChartDisplayEvent(ChartDisplayEvent::PRICE_LABEL_CLICKED));
    else if (!isInScaleRect(click.point))
        dispatch(ChartDisplayEvent(ChartDisplayEvent::VRULE_CLICKED));
}

}  // namespace chart
