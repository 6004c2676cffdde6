/*
 * Shows a label centred vertically on a background drawn for the current state. Setters store the
 * value and invalidate; commitProperties() later hands the text to the label, and
 * updateDisplayList() redraws the ground. The pressed state comes from the row's own pointer
 * events and is separate from the selection, which the list sets.
 */
#include "stage/controls/LabelItemRenderer.h"

#include <algorithm>
#include <cmath>

#include "stage/Stage.h"

namespace stage {

LabelItemRenderer::LabelItemRenderer() {
    addStyleType("LabelItemRenderer");
    // A press that another listener has already prevented doesn't highlight the row.
    mPress = subscribe(mouseDown, [this](PointerEvent& event) { setPressed(!event.defaultPrevented()); });
    mLeave = subscribe(rollOut, [this](PointerEvent&) { setPressed(false); });
}

void LabelItemRenderer::setPressed(bool pressed) {
    if (mPressed == pressed) return;
    mPressed = pressed;
    invalidateDisplay();
    const auto end = [this](base::Event&) { setPressed(false); };
    // Listens on the stage only while pressed, so that the start of a scroll ends the highlight.
    // Any other change replaces the subscription with an empty one.
    mScroll = pressed && stage() ? stage()->subscribe(touchInteractionStart, end, {.capture = true})
                                 : base::Subscription();
}

void LabelItemRenderer::setLabel(std::string label) {
    if (this->label() == label) return;
    ItemRenderer::setLabel(std::move(label));
    invalidateProperties();
}

void LabelItemRenderer::setSelected(bool selected) {
    if (this->selected() == selected) return;
    ItemRenderer::setSelected(selected);
    invalidateDisplay();
}

void LabelItemRenderer::setData(base::ItemRef data) {
    // No test for equality here: the same item is set again when its fields have changed.
    ItemRenderer::setData(std::move(data));
    invalidateProperties();
}

void LabelItemRenderer::createChildren() {
    mLabelDisplay = make<Label>();
    mLabelDisplay->setPointerEnabled(false);
    addChild(mLabelDisplay);
}

void LabelItemRenderer::commitProperties() {
    // The label may not exist yet; the text is kept by the base class until it does.
    if (mLabelDisplay) mLabelDisplay->setText(label());
}

void LabelItemRenderer::measure() {
    const double left = getStyle("paddingLeft").number(), right = getStyle("paddingRight").number();
    // `rowHeight` is a minimum: with 44, a label of 20 gives 44 and one of 60 gives 60.
    setMeasuredSize(mLabelDisplay->preferredWidth() + left + right,
                    std::max(getStyle("rowHeight").number(), mLabelDisplay->preferredHeight()));
}

void LabelItemRenderer::updateDisplayList(double width, double height) {
    graphics().clear();
    drawBackground(width, height);
    const double left = getStyle("paddingLeft").number(), right = getStyle("paddingRight").number();
    const double labelHeight = mLabelDisplay->preferredHeight();
    // The top is rounded to a whole unit, and a row narrower than its paddings gives a width of 0,
    // not a negative one.
    mLabelDisplay->setLayoutBounds(
        {left, std::floor((height - labelHeight) / 2 + 0.5), std::max(0.0, width - left - right), labelHeight});
}

// A hairline at the bottom; the selection has its own ground and a line at the left.
void LabelItemRenderer::drawBackground(double width, double height) {
    auto& canvas = graphics();
    const auto fill = [&](Colour colour, Rect rect) {
        canvas.fill(colour);
        canvas.rect(rect);
        canvas.endFill();
    };
    // Pressed wins over selected. The order matters, as the separator and the selection line are
    // painted over this ground.
    if (selected() || mPressed)
        fill(getStyle(mPressed ? "pressedColor" : "selectionColor").colour(), {0, 0, width, height});
    fill(getStyle("separatorColor").colour(), {0, height - 1, width, 1});
    if (selected()) fill(getStyle("focusColor").colour(), {0, 0, getStyle("selectionWidth").number(4), height});
}

}  // namespace stage
