/*
 * Computes the x positions of the vertical grid lines and paints the time axis with ticks, dots
 * and date labels at them. updateXCoords fills two parallel lists: exact positions for the label
 * formatter and rounded ones for drawing. draw refreshes them if a history can be shown, draws the
 * stripe, and has placeLabels fill, position and show or hide one label per line. The lists and
 * the anchor bar persist between paints, so updateXCoords must have run before the coordinates are
 * read.
 */
#include "chart/axis/HScrollableRule.h"

#include <algorithm>
#include <cmath>
#include <stdexcept>

#include "chart/labels/HRuleTwoBitmapLabel.h"
#include "chart/options/ChartOptionId.h"
#include "chart/paint/DrawUtils.h"

namespace chart {

HScrollableRule::HScrollableRule(IRuleCanvas& canvas)
    : Rule(canvas, ScaleDealer::XDIR, ChartOptionId::HRuleTextColor, 0xFFFFFF) {}

std::shared_ptr<RuleLabel> HScrollableRule::createLabel() const {
    if (!labelFactory()) return stage::make<HRuleBottomLabel>(labelFormat(), textColor());
    auto label = labelFactory()->createLabel(labelFormat(), textColor(), 0);
    // dateLabelAt relies on this check: its static_cast would be undefined behaviour on a factory
    // label of another type.
    if (!dynamic_cast<DateRuleLabel*>(label.get())) throw std::logic_error("the time axis needs date labels");
    return label;
}

DateRuleLabel& HScrollableRule::dateLabelAt(std::size_t index) {
    return static_cast<DateRuleLabel&>(labelAt(index));
}

void HScrollableRule::measure() {
    setMeasuredSize(0, (showRuleUnits() ? STRIPE_WIDTH : 0) + measureLabel().getHeight() + 2 * TEXT_PADDING);
}

void HScrollableRule::updateXCoords() {
    auto* converter = ownerCanvas() ? ownerCanvas()->converter() : nullptr;
    if (!converter) return;
    if (!converter->isInitialized()) converter->initialize();

    // The anchor moves by whole cells into the first one.
    const int cell = std::max(converter->cellSize(), 1), first = converter->xfirst();
    const int barsPerCell = std::max(converter->fromScreenX(cell) - first, 1);
    // The remainder takes the sign of the dividend, so an anchor left of the first bar needs one
    // more cell. With first 100, 10 bars per cell and an anchor at 87, the phase is -13 % 10 = -3,
    // which becomes 7, and the anchor moves to 107, two cells on.
    const int phase = (mAnchor.value_or(first) - first) % barsPerCell;
    mAnchor = first + (phase < 0 ? phase + barsPerCell : phase);

    mXCoords.clear();
    mGridCoords.clear();
    if (converter->xlength() == 0) return;
    for (double x = converter->toScreenX(*mAnchor);; x += cell) {
        mXCoords.push_back(x);
        mGridCoords.push_back(roundHalfUp(x));
        // Tested after the push, so the list ends with one position beyond the right edge. A NaN
        // fails the test too and ends the loop.
        if (!(x <= converter->width())) break;
    }
}

void HScrollableRule::draw() {
    const auto* converter = ownerCanvas() ? ownerCanvas()->converter() : nullptr;
    if (!converter) return;
    if (ownerCanvas()->canShowHistory()) updateXCoords();
    if (mGridCoords.empty()) return;

    const double canvasWidth = ownerCanvas()->canvasComponent().width();
    validateBackground(canvasWidth, height());
    setScaleRect({0, 0, canvasWidth, height()});
    strokes().clear();
    if (showRuleUnits()) drawStripe(canvasWidth, converter->cellSize());

    const bool labelled = ownerCanvas()->isReady() && mLabelFormatter;
    // Label i belongs to line i; the last line is off the canvas and gets none.
    setVisibleLabelCount(labelled ? mGridCoords.size() - 1 : 0);
    placeLabels(*converter, canvasWidth);
    hideCoveredLabels();
}

void HScrollableRule::drawStripe(double width, int cellSize) {
    constexpr double bottom = ruleStrokeLength;
    const auto inView = [&](double x) { return x >= 0 && x < width; };
    strokes().stroke(crispStroke(1, marksColor()));
    addStroke({0, 0}, {width, 0});
    strokes().stroke(crispStroke(1, axisColor(), base::Caps::square));
    addStroke({0, bottom}, {width, bottom});

    for (const double x : mGridCoords) {
        if (inView(x)) addStroke({x, bottom}, {x, 0});
        forEachTick(cellSize, [&](double distance, int length) {
            const double after = x + std::trunc(distance), before = x - std::trunc(distance);
            if (inView(after)) addStroke({after, bottom}, {after, bottom - length});
            // The ticks to the right of a line fill the gap up to the next one, so only the first
            // line also needs ticks to its left.
            if (x == mGridCoords.front() && inView(before)) addStroke({before, bottom}, {before, bottom - length});
        });
    }
    strokes().noStroke();
    for (const double x : mGridCoords) {
        if (inView(x)) DrawUtils::drawBitmapCircle(strokes(), {x, 0}, dotColor());
    }
}

void HScrollableRule::placeLabels(const IConverter& converter, double width) {
    const double top = showRuleUnits() ? STRIPE_WIDTH - 1 : 0;
    std::vector<DateRuleLabel*> shown;
    std::optional<double> previousX;
    for (std::size_t i = 0; i < labels().size(); ++i) {
        auto& label = dateLabelAt(i);
        // previousX stays empty until a label has text and fits the canvas, so until then the role
        // of first label passes on to the next line.
        const bool first = !previousX && mLabelFormatter->isFirstLabelCustomized();
        // A first label cannot point at a line that is too near the edge, so the next line gets it.
        const bool usable = mGridCoords[i] < width && !(first && mGridCoords[i] < label.getMinStrokeLocation());
        if (!usable) continue;

        label.setDateString(mLabelFormatter->format(converter, mXCoords[i], previousX.value_or(-1), first));
        label.setFirstLabel(first);
        const double left =
            first ? firstLabelLeft(label, mGridCoords[i]) : roundHalfUp(mGridCoords[i] - label.getWidth() / 2.0);
        if (label.getText().empty() || left < 0 || left + label.getWidth() > width) continue;
        label.setPosition({left, top});
        previousX = mXCoords[i];
        addUnlessCovered(shown, label);
    }
    for (const auto& label : labels()) label->setVisible(std::ranges::find(shown, label.get()) != shown.end());
}

// The first label stays at the left edge as long as it can point at its line from there.
double HScrollableRule::firstLabelLeft(DateRuleLabel& label, double lineX) {
    const double reach = label.getMaxStrokeLocation() > 0 ? label.getMaxStrokeLocation() : label.getWidth();
    // With a reach of 40, a line at 25 gives stroke 25 and left edge 0, and a line at 60 gives
    // stroke 40 and left edge 20.
    label.setStrokeLocation(std::min(lineX, reach));
    return std::max(lineX - reach, 0.0);
}

// Of two labels that overlap, the one that marks the coarser change stays; of equal ones the earlier.
void HScrollableRule::addUnlessCovered(std::vector<DateRuleLabel*>& shown, DateRuleLabel& label) {
    // The list runs from left to right without overlaps, so the labels that this one touches or
    // covers are the tail from the first match on. It must outrank all of them: level 3 replaces
    // neighbours of levels 1 and 2 but yields to another 3. Without a match the tail is empty and
    // the label is simply added.
    const auto covered =
        std::ranges::find_if(shown, [&](auto* each) { return label.x() <= each->x() + each->getWidth(); });
    const bool prevails = std::all_of(covered, shown.end(), [&](auto* each) {
        return each->dateString().detailizationLevel < label.dateString().detailizationLevel;
    });
    if (!prevails) return;
    shown.erase(covered, shown.end());
    shown.push_back(&label);
}

}  // namespace chart
