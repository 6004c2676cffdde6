#include "ui/skins/inputs/ColorButtonSkin.h"

#include "base/AsciiCase.h"
#include "stage/styles/ByDevice.h"
#include "ui/controls/pickers/ColorButton.h"

namespace ui {

void ColorButtonSkin::measure() {
    setMeasuredSize(stage::byDevice({80, 100, 50, 40, 50}), stage::byDevice({60, 74, 37, 30, 37}));
}

void ColorButtonSkin::drawBackground(double width, double height) {
    constexpr stage::Colour plainFrame = 0x1E2126, chosenFrame = 0x2573BF;
    const auto name = base::toLower(state());
    const bool chosen = name.find("selected") != name.npos || name.find("down") != name.npos;
    const double corner = 2 * stage::byDevice({5, 5, 3, 3, 3});
    base::Stroke frame;
    frame.width = 2;
    frame.colour = chosen ? chosenFrame : plainFrame;
    graphics().stroke(frame);
    graphics().fill(host<ColorButton>().color());
    graphics().roundRect({0, 0, width, height}, {corner, corner});
    graphics().endFill();
}

}  // namespace ui
