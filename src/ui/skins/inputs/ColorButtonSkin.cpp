/*
 * Gives the button a fixed size by device and density and paints a rounded box in the host's
 * current colour, so the host has to be a ColorButton.
 */
#include "ui/skins/inputs/ColorButtonSkin.h"

#include "base/AsciiCase.h"
#include "stage/styles/ByDevice.h"
#include "ui/controls/pickers/ColorButton.h"

namespace ui {

void ColorButtonSkin::measure() {
    setMeasuredSize(stage::byDevice({.phone = {40, 50, 80}, .tablet = {50, 50, 100}}),
                    stage::byDevice({.phone = {30, 37, 60}, .tablet = {37, 37, 74}}));
}

void ColorButtonSkin::drawBackground(double width, double height) {
    constexpr stage::Colour plainFrame = 0x1E2126, chosenFrame = 0x2573BF;
    // In lower case one search finds "selected" both alone and inside a name such as
    // "upAndSelected".
    const auto name = base::toLower(state());
    const bool chosen = name.find("selected") != name.npos || name.find("down") != name.npos;
    const double corner = 2 * stage::byDensity<double>(3, 3, 5);
    base::Stroke frame;
    frame.width = 2;
    frame.colour = chosen ? chosenFrame : plainFrame;
    graphics().stroke(frame);
    graphics().fill(host<ColorButton>().color());
    graphics().roundRect({0, 0, width, height}, {corner, corner});
    graphics().endFill();
}

}  // namespace ui
