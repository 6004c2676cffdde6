/*
 * Draws the crosshair, moves it under the finger and keeps its label and the highlighted bar up to
 * date. The position is stored in mLocation as a bar and a price, and converted to pixels for each
 * drawing, so it stays on its bar when the chart scrolls or zooms. moveScreen only changes
 * mLocation; draw() then brings the lines, the mark, the circle and the label to it. Most steps do
 * nothing until a converter is ready and a location is known.
 */
#include "mobile/chart/elements/CrosshairElement.h"

#include <cmath>

#include "chart/control/ChartCanvas.h"
#include "chart/control/ChartControl.h"
#include "chart/elements/ElementGeometry.h"
#include "chart/host/ChartHistoryEvent.h"
#include "chart/host/StylableElement.h"
#include "chart/paint/DrawUtils.h"
#include "config/options/OptionId.h"
#include "config/options/Options.h"
#include "mobile/chart/elements/CrosshairText.h"
#include "stage/styles/ByDevice.h"

namespace mobile {

using chart::ChartElementContainerLayer;
using chart::ElementState;

namespace {

struct CrosshairSizes {
    double dash, dashGap;
    double markWidth, armLength, armGap;
    double radius;  // of the selection circle; also the least distance from the edges of the canvas
    double hitAffordance, moveStep;
};

CrosshairSizes crosshairSizes() {
    constexpr CrosshairSizes medium{18, 7, 5, 10, 3, 18, 30, 5};
    return stage::byDevice<CrosshairSizes>(
        {.phone = {{18, 7, 3, 6, 2, 12, 20, 5}, medium, {36, 14, 6, 12, 4, 25, 40, 10}},
         .tablet = {medium, medium, {36, 14, 10, 20, 6, 36, 60, 10}}});
}

// With a length of 400 and a padding of 18, position 5 becomes 18 and position 390 becomes 381,
// while 200 stays. The 1 is taken off because the last pixel is at length - 1.
double awayFromEdges(double position, double length, double padding) {
    if (position < padding) return padding;
    return position >= length - padding ? length - 1 - padding : position;
}

}  // namespace

// The cast is unchecked and the area is dereferenced, so call this only while the element has an
// area, and one that is a ChartArea.
chart::ChartArea& CrosshairElement::priceArea() const { return static_cast<chart::ChartArea&>(*area()); }

// ---- Life cycle

void CrosshairElement::setControlSurface(const std::shared_ptr<chart::IControlSurface>& surface) {
    mAreaShapes.attach(surface);
}

void CrosshairElement::setSurface(std::shared_ptr<chart::ISurface> surface) {
    ChartElement::setSurface(std::move(surface));
    mShape.place(mSurface, ChartElementContainerLayer::BOTTOM_LEVEL);
    mSelectionCircle.place(mSurface, ChartElementContainerLayer::TOP_LEVEL);
}

void CrosshairElement::setElementHistory(std::shared_ptr<prices::IHistory> history) {
    // A bar index means nothing in another history, so the location goes, and with it the drag
    // points derived from it. The next draw() then chooses the centre. Setting the same history
    // again keeps the position.
    if (history != elementHistory()) mLocation = mDragPoint = mAppliedPoint = std::nullopt;
    ChartElement::setElementHistory(std::move(history));
}

void CrosshairElement::beforeAdd(chart::IElementArea& area) {
    ChartElement::beforeAdd(area);
    // The label doubles as the mark that the setup is done, so a further call does not subscribe
    // or draw the circle twice. beforeRemove resets it, which lets the element be set up anew.
    if (mToolLabel) return;
    mLineColor = config::Options::getUint(config::OptionId::ChartCrosshairLineColor);
    mCursorColor = config::Options::getUint(config::OptionId::ChartCrosshairColor);
    createSelectionCircle();
    mToolLabel.emplace(priceArea(), mCursorColor);
    auto& canvas = priceArea().getCanvas();
    canvas.viewSettings().highlightColor = mCursorColor;
    // New prices can change the figures of the bar while the crosshair rests, so the label is
    // refreshed without a redraw.
    mTicks = canvas.subscribe(chart::ChartHistoryEvent::UPDATE, [this](auto&) { updateLabel(); });
}

// Called once for each area of the chart.
void CrosshairElement::beforeRemove(chart::IElementArea& area) {
    // Once the element counts as removed, the calls for the remaining areas end here.
    if (isRemoved()) return;
    ChartElement::beforeRemove(area);
    mTicks.end();
    mFade.reset();
    mToolLabel.reset();
    mShape.remove();
    mSelectionCircle.remove();
    mAreaShapes.detach();
    highlightBar(-1);
}

void CrosshairElement::shift(int count) {
    // Keeps the crosshair on the same bar when the indices move: with a count of 5, bar 120
    // becomes 125.
    if (mLocation) mLocation->x += count;
}

void CrosshairElement::show(bool visible) {
    mShape->setVisible(visible);
    mAreaShapes.setVisible(visible);
}

// ---- Drawing

std::optional<base::Point> CrosshairElement::screenLocation() const {
    const auto* converter = readyConverter();
    if (!converter || !mLocation) return std::nullopt;
    return converter->toScreen(*mLocation);
}

void CrosshairElement::draw() {
    const auto* converter = readyConverter();
    if (!converter || !isVisible() || isRemoved()) return;
    const auto plot = chart::plotRect(*converter);
    // The first drawing after a start or a change of history finds no location and takes the
    // centre of the plot.
    if (!mLocation) mLocation = converter->fromScreen(chart::roundedPoint(plot.center()));
    // screenLocation() has a value here, because the converter is ready and the location was just
    // set.
    const auto [x, y] = chart::roundedPoint(*screenLocation());

    mShape->graphics().clear();
    drawDashedLine(mShape->graphics(), {x, 0}, {x, plot.height});
    drawDashedLine(mShape->graphics(), {0, y}, {plot.width, y});
    drawCenterMark({x, y});
    mSelectionCircle->setPosition({x, y});
    for (auto& shape : mAreaShapes) {
        shape->graphics().clear();
        // The price surface already has its vertical line from mShape. A surface that is not ready
        // is cleared but gets no line, so no old one remains.
        if (shape.surface() == mSurface || !shape.surface()->isReady()) continue;
        // The x is that of the price area, which assumes that all areas share one time scale; only
        // the height is the area's own.
        drawDashedLine(shape->graphics(), {x, 0}, {x, chart::plotRect(*shape.surface()->getConverter()).height});
    }
    updateLabel();
}

void CrosshairElement::drawDashedLine(stage::Graphics& graphics, base::Point from, base::Point to) const {
    const auto sizes = crosshairSizes();
    const chart::LinePattern pattern(chart::LinePattern::DASHED.lineType(), {sizes.dash, sizes.dashGap});
    graphics.stroke(chart::crispStroke(1, mLineColor));
    chart::DrawUtils::drawPatternLine(graphics, from, to, {pattern, static_cast<int>(sizes.dash + sizes.dashGap)});
    graphics.noStroke();
}

void CrosshairElement::drawCenterMark(base::Point center) {
    const auto sizes = crosshairSizes();
    const double width = sizes.markWidth, arm = sizes.armLength;
    // Offsets from the corner of the middle square. With a width of 5, an arm of 10 and a gap of
    // 3, the arms before it run from -13 to -3 and those after it from 8 to 18, which leaves 3
    // pixels free on each side.
    const double before = -sizes.armGap - arm, after = width + sizes.armGap;
    const auto corner = chart::roundedPoint(center - base::Point{width / 2, width / 2});
    const base::Rect parts[] = {{0, 0, width, width},
                                {0, before, width, arm},
                                {after, 0, arm, width},
                                {0, after, width, arm},
                                {before, 0, arm, width}};
    auto& graphics = mShape->graphics();
    graphics.fill(mCursorColor);
    for (const auto& part : parts) graphics.rect(part.shifted(corner));
    graphics.endFill();
}

void CrosshairElement::updateLabel() {
    if (!mLocation || !mToolLabel) return;
    // The location may lie between two bars, so the highlight and the text both use the whole part
    // of x. The price is that under the horizontal line, not one of the bar.
    const int bar = chart::wholePart(mLocation->x);
    highlightBar(bar);
    mToolLabel->setText(crosshairText(priceArea(), bar, mLocation->y));
}

void CrosshairElement::highlightBar(int bar) {
    auto* control = area() ? priceArea().chartCtrl() : nullptr;
    // The new bar is stored in any case, but the control updates its labels only if it differs
    // from the old one. This matters as updateLabel() runs at every drawing and every tick.
    if (control && std::exchange(control->settings().highlightedPeriod, bar) != bar) control->updateLabel(false);
}

// ---- Selection

void CrosshairElement::createSelectionCircle() {
    chart::StylableElement style;
    style.setStyleName(".crosshairTool");
    mHighlightAlpha = style.getStyle("highlightAlpha").number();
    // The circle is drawn once around the origin, so draw() only has to set its position.
    auto& graphics = mSelectionCircle->graphics();
    graphics.fill(style.getStyle("highlightColor").colour(mCursorColor));
    graphics.circle({}, crosshairSizes().radius);
    graphics.endFill();
    mSelectionCircle->setVisible(false);
}

void CrosshairElement::setState(ElementState state) {
    // Has to be read before the base class takes the new state. The fade then starts only when a
    // held crosshair is let go, not when COMMON is set again.
    const bool wasHeld = isHighlighted();
    // Every state other than COMMON counts as selected.
    ChartElement::setState(state == ElementState::COMMON ? state : ElementState::SELECTED);
    if (isHighlighted()) {
        // A fade still running from the last release would go on lowering the alpha and hide the
        // circle at its end.
        mFade.reset();
        mSelectionCircle->setAlpha(mHighlightAlpha);
        mSelectionCircle->setVisible(true);
    } else if (wasHeld) {
        fadeSelectionCircle();
    }
}

void CrosshairElement::fadeSelectionCircle() {
    constexpr double milliseconds = 400;
    auto* display = mSelectionCircle->stage();
    // The animation needs a stage; without one the circle disappears at once.
    if (!display) return mSelectionCircle->setVisible(false);
    mFade.emplace(*display, milliseconds);
    mFade->animate(mSelectionCircle->alpha(), 0, [this](double alpha) { mSelectionCircle->setAlpha(alpha); });
    mFade->onEnd = [this] { mSelectionCircle->setVisible(false); };
    mFade->play();
}

// ---- Dragging

chart::ElementPart CrosshairElement::getHitPart(double x, double y) {
    // With a centre of (200, 150) and a reach of 30, the point (210, 300) hits the vertical line,
    // (400, 160) the horizontal one and (210, 160) the centre. The lines can be gripped along
    // their whole length.
    const auto center = screenLocation();
    if (!center) return chart::noPart;
    const double reach = crosshairSizes().hitAffordance;
    const bool nearX = std::abs(x - center->x) <= reach, nearY = std::abs(y - center->y) <= reach;
    if (nearX) return nearY ? HIT_CENTER : HIT_VLINE;
    return nearY ? HIT_HLINE : chart::noPart;
}

// It moves in steps, so that a resting finger does not make the figures flicker.
void CrosshairElement::moveScreen(double dx, double dy, chart::ElementPart part) {
    const auto start = mDragPoint ? mDragPoint : screenLocation();
    if (!start || !readyConverter()) return;
    // A line that is gripped moves only across itself: the horizontal one ignores dx and the
    // vertical one dy. The sum is kept unrounded and also grows in steps that are not applied, so
    // slow drags are not lost.
    mDragPoint = *start + base::Point{part == HIT_HLINE ? 0 : dx, part == HIT_VLINE ? 0 : dy};
    const auto point = chart::roundedPoint(*mDragPoint);
    if (mAppliedPoint) {
        const auto travel = point - *mAppliedPoint;
        // The larger of the two axes counts. With a step of 5, moves of 2 pixels each add up to 2
        // and 4, which are held back, and then to 6, which is applied. Without an earlier applied
        // point the move takes effect at once.
        if (std::max(std::abs(travel.x), std::abs(travel.y)) < crosshairSizes().moveStep) return;
    }
    mAppliedPoint = point;
    mLocation = readyConverter()->fromScreen(*mDragPoint);
}

std::optional<base::Point> CrosshairElement::keepInside() {
    const auto point = screenLocation();
    if (!point) return std::nullopt;
    const auto& converter = *readyConverter();
    // With the radius as the distance, the whole selection circle fits into the canvas.
    const double padding = crosshairSizes().radius;
    const base::Point inside{awayFromEdges(point->x, converter.width(), padding),
                             awayFromEdges(point->y, converter.height(), padding)};
    // Redraws only if the point was really pushed; otherwise the current point is returned
    // unchanged.
    if (inside != *point) {
        mLocation = converter.fromScreen(inside);
        draw();
    }
    return inside;
}

}  // namespace mobile
