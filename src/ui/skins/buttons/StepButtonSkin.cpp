/*
 * Paints the whole button by code, with a touch area, a pressed ground, a baseline, one side edge
 * and a minus or plus picked by the style "sign", and reads its colours and sizes from the styles
 * at each drawing.
 */
#include "ui/skins/buttons/StepButtonSkin.h"

#include <cmath>

namespace ui {

// The field fades as a whole.
void StepButtonSkin::commitState() {
    // The ground drawn depends on the state, so a change of state needs a new drawing.
    invalidateDisplay();
    stateChangeComplete();
}

void StepButtonSkin::measure() {
    setMeasuredSize(getStyle("controlHeight").number(), getStyle("controlHeight").number());
}

void StepButtonSkin::drawBackground(double width, double height) {
    auto& canvas = graphics();
    const auto fill = [&](const stage::StyleValue& colour, stage::Rect box) {
        canvas.fill(colour.colour());
        canvas.rect(box);
        canvas.endFill();
    };
    const bool raises = getStyle("sign").text() == "plus";
    const double line = getStyle("lineWidth").number(), end = getStyle("lineEnd").number();
    canvas.fill(0, 0);  // all of it can be touched
    canvas.rect({0, 0, width, height});
    canvas.endFill();
    if (state() == "down") fill(getStyle("pressedColor"), {0, 0, width, height - line});
    fill(getStyle("edgeColor"), {0, height - line, width, line});
    fill(getStyle("edgeColor"), {raises ? width - line : 0, height - end, line, end - line});

    const double size = getStyle("signSize").number(), thickness = getStyle("signWidth").number();
    const double x = std::floor((width - size) / 2), y = std::floor((height - line - size) / 2);
    const double middle = std::floor((size - thickness) / 2);
    fill(getStyle("signColor"), {x, y + middle, size, thickness});
    if (!raises) return;
    // The upright comes in two pieces around the bar, so no spot is painted twice: size 11 and
    // thickness 3 give a middle of 4 and pieces 4 high, the lower one from y + 7.
    fill(getStyle("signColor"), {x + middle, y, thickness, middle});
    fill(getStyle("signColor"), {x + middle, y + middle + thickness, thickness, size - middle - thickness});
}

}  // namespace ui
