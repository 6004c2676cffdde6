/*
 * Moves a cross-hair and its axis tags to the pointer. update() answers pointer moves by choosing
 * which lines show and how the price tags are stacked, then calls redraw(), which also runs after
 * a paint of the canvas. The first redraw() with a ready canvas and a usable converter runs
 * initialize(); until then mShowCursor is false and update() does nothing. redraw() derives the
 * price and the bar from the pointer, then places the lines and tags.
 */
#include "chart/axis/CrossCursor.h"

#include <cmath>

#include "chart/axis/HScrollableRule.h"
#include "chart/axis/VScrollableRule.h"
#include "chart/options/ChartViewSettings.h"
#include "chart/paint/DrawUtils.h"
#include "config/options/Options.h"
#include "stage/Stage.h"

namespace chart {

using config::Options;

// Two layers let the vertical lines move in x and the horizontal one in y without drawing either
// again.
CrossCursor::CrossCursor(IRuleCanvas& canvas)
    : mCanvas(canvas), mVerticalLines(stage::make<DisplayObject>()), mHorizontalLine(stage::make<DisplayObject>()) {
    setPointerEnabled(false);
    addChild(mVerticalLines);
    addChild(mHorizontalLine);
    mOptionChanges = Options::addOptionChangedListener([this](auto& event) { onOptionChanged(event.optionId()); });
}

void CrossCursor::initialize() {
    mInitialized = true;
    // Read once: a later change of this setting has no effect here, whereas onOptionChanged()
    // keeps following DynamicCrossCursor.
    mShowCursor = mCanvas.viewSettings().getBoolean(ChartViewSettings::SHOW_CURSOR);
    // Hiding the lines does not stop redraw(), so the tags and the current price and time still
    // follow the pointer.
    setVisible(mShowCursor && Options::getBoolean(ChartOptionId::DynamicCrossCursor));
    readColors();
    if (!mShowCursor) return;

    if (auto* rule = mCanvas.priceRule()) rule->addTag(mPriceTag = std::make_shared<VTag>(TagType::CURSOR_DATA));
    if (mCanvas.canShowHistory() && mCanvas.isMainPriceArea() && mCanvas.timeRule())
        mCanvas.timeRule()->addTag(mTimeTag = std::make_shared<HTag>(TagType::CURSOR_DATA));
}

void CrossCursor::readColors() {
    mLineColor = Options::getUint(ChartOptionId::CrossCursorColor, 0xA9B4CD);
    mTagTextColor = Options::getUint(ChartOptionId::CursorTagTextColor, 0x000000);
    mTagBgColor = Options::getUint(ChartOptionId::CursorTagBgColor, 0xB8D678);
}

void CrossCursor::onOptionChanged(std::string_view option) {
    if (option == ChartOptionId::DynamicCrossCursor) return setVisible(Options::getBoolean(option));
    if (option != ChartOptionId::CrossCursorColor && option != ChartOptionId::CursorTagTextColor &&
        option != ChartOptionId::CursorTagBgColor)
        return;
    readColors();
    // Forgetting the size makes drawLines() draw again; it compares only size and bar width and
    // would keep the old colour.
    mDrawnSize = {};
    redraw();
}

// Needs a stage, so callers check stage() first.
base::Point CrossCursor::pointer() const { return globalToLocal(stage()->pointer()); }

void CrossCursor::update() {
    if (mFixed || !mShowCursor || !stage()) return;
    const auto point = pointer();
    const auto& canvas = mCanvas.canvasComponent();
    // On a canvas 400 wide, a pointer at x = 420 hides the vertical lines but keeps the horizontal
    // one while its y is within the canvas.
    const bool inX = point.x >= 0 && point.x <= canvas.width();
    mVerticalLines->setVisible(inX);
    mHorizontalLine->setVisible(point.y >= 0 && point.y <= canvas.height());

    // Over the canvas the cursor's price covers the other tags. Over the axis it leaves them free for a click.
    const auto stack = [&](VScrollableRule* rule, const std::shared_ptr<VTag>& tag) {
        if (rule && tag) inX ? rule->moveTagTop(*tag) : rule->moveTagBottom(*tag);
    };
    stack(mCanvas.priceRule(), mPriceTag);
    stack(mCanvas.overlayPriceRule(), mOverlayTag);
    redraw();
}

void CrossCursor::redraw() {
    if (mFixed || !stage() || !mCanvas.isReady()) return;
    const auto* converter = mCanvas.converter();
    if (!converter || converter->height() == 0) return;
    if (!mInitialized) initialize();
    if (!mShowCursor) return;

    const auto point = pointer();
    // A bar spans half a position on either side of its number: over bar 12 this gives 11.5, the
    // right edge is 12.5 and the time tag stands at 12.
    mCurrentTime = converter->barAt(point.x) - 0.5;
    mCurrentRate = MathUtils::round(converter->fromScreenY(point.y), converter->rateDigits());

    const double left = converter->toScreenX(mCurrentTime);
    const auto& canvas = mCanvas.canvasComponent();
    drawLines({canvas.width(), canvas.height()}, converter->toScreenX(mCurrentTime + 1) - left);
    mHorizontalLine->setY(point.y);
    mVerticalLines->setX(roundHalfUp(left));
    updateTags(*converter, point);
}

// The lines are drawn once and then only moved. A bar that is wide enough gets one at each edge.
void CrossCursor::drawLines(base::Size size, double barWidth) {
    // The bar width is a difference of two screen positions, whose last digits can vary as the
    // chart moves; the tolerance avoids needless drawing.
    if (size == mDrawnSize && std::abs(barWidth - mDrawnBarWidth) < 1e-7) return;
    mDrawnSize = size;
    mDrawnBarWidth = barWidth;

    constexpr PatternDescription dots{LinePattern::DOTTED, 10};
    auto &horizontal = mHorizontalLine->graphics(), &vertical = mVerticalLines->graphics();
    for (auto* graphics : {&horizontal, &vertical}) {
        graphics->clear();
        graphics->stroke(crispStroke(0, mLineColor));
    }
    DrawUtils::drawPatternLine(horizontal, {0, 0}, {size.width, 0}, dots);
    DrawUtils::drawPatternLine(vertical, {0, 0}, {0, size.height}, dots);
    // A bar 8 wide gets lines at 0 and 8 within the layer, which redraw() then moves to the bar's
    // left edge.
    if (barWidth > 3) DrawUtils::drawPatternLine(vertical, {barWidth, 0}, {barWidth, size.height}, dots);
}

void CrossCursor::updateTags(const IConverter& converter, base::Point point) {
    if (const auto* rule = mCanvas.priceRule(); rule && mPriceTag)
        mPriceTag->update(point.y, mTagTextColor, mTagBgColor, converter, *rule->tagLabelFormatter());
    if (const auto* rule = mCanvas.overlayPriceRule(); rule && mOverlayTag) {
        // While there is no overlay converter, the tag is left as it was.
        if (const auto* overlay = mOverlayConverter())
            mOverlayTag->update(point.y, mTagTextColor, mTagBgColor, *overlay, *rule->tagLabelFormatter());
    }
    if (const auto* rule = mCanvas.timeRule(); rule && rule->labelFormatter() && mTimeTag)
        mTimeTag->update(converter.toScreenX(mCurrentTime + 0.5), mTagTextColor, mTagBgColor, converter,
                         *rule->labelFormatter());
}

void CrossCursor::createOverlayLabel(OverlayConverter converter) {
    auto* rule = mCanvas.overlayPriceRule();
    // A second call keeps the first tag and converter; remove the label first to change them.
    if (mOverlayTag || !rule) return;
    mOverlayConverter = std::move(converter);
    mOverlayTag = std::make_shared<VTag>(TagType::CURSOR_DATA, true);
    rule->addTag(mOverlayTag);
}

void CrossCursor::removeOverlayLabel() {
    // Removal goes through the canvas's present rule, so call this before that rule is replaced.
    if (auto* rule = mCanvas.overlayPriceRule(); rule && mOverlayTag) rule->removeTag(*mOverlayTag);
    mOverlayTag.reset();
    mOverlayConverter = nullptr;
}

}  // namespace chart
