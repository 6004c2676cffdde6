#include "ui/skins/inputs/NumpadSkins.h"

#include <algorithm>

#include "stage/Bitmap.h"
#include "stage/text/Label.h"

namespace ui {

namespace {
void fillKey(stage::Graphics& canvas, const stage::StyleValue& colour, stage::Rect box) {
    canvas.fill(colour.colour());
    canvas.rect(box);
    canvas.endFill();
}
}  // namespace

void NumpadSkin::drawBackground(double width, double height) {
    if (const auto outline = getStyle("outlineColor"))
        fillKey(graphics(), outline, stage::Rect{0, 0, width, height}.grown(1));
    fillKey(graphics(), getStyle("backgroundColor"), {0, 0, width, height});
    fillKey(graphics(), getStyle("focusColor"), {0, 0, width, getStyle("edgeWidth").number()});
}

// A disabled key keeps its place and its lines; only its label fades.
void NumpadButtonSkin::commitState() {
    const double alpha = state() == "disabled" ? getStyle("disabledAlpha").number(0.5) : 1;
    labelDisplay()->setAlpha(alpha);
    iconDisplay()->setAlpha(alpha);
    labelDisplay()->setStyle("color", isPressedState() ? getStyle("pressedTextColor") : stage::StyleValue());
    invalidateDisplay();
    stateChangeComplete();
}

void NumpadButtonSkin::measure() {
    setMeasuredSize(std::max(getStyle("controlWidth").number(), contentWidth(0) + 2 * getStyle("padding").number()),
                    getStyle("controlHeight").number());
}

void NumpadButtonSkin::drawBackground(double width, double height) {
    fillKey(graphics(), getStyle(isPressedState() ? "pressedColor" : "backgroundColor"), {0, 0, width, height});
    const auto edge = getStyle("edgeColor");
    fillKey(graphics(), edge, {0, 0, width, getStyle("edgeWidth").number(1)});
    if (getStyle("edgeWidth").number(1) == 1 && host<Component>().x() > 0)
        fillKey(graphics(), edge, {0, 0, 1, height});
}

}  // namespace ui
