#include "stage/controls/BusyIndicator.h"

#include <cmath>

#include "stage/Stage.h"

namespace stage {

namespace {
constexpr int squares = 3;
constexpr std::chrono::milliseconds stepTime{400};
}  // namespace

void BusyIndicator::enteredStage() {
    Component::enteredStage();
    mSteps = stage()->loop().every(stepTime, [this] {
        mLit = (mLit + 1) % squares;
        invalidateDisplay();
    });
}

void BusyIndicator::leftStage() {
    mSteps.end();
    Component::leftStage();
}

void BusyIndicator::measure() {
    const double side = getStyle("squareSize").number();
    const double margin = getStyle("plateMargin").number();
    setMeasuredSize((2 * squares - 1) * side + 2 * margin, side + 2 * margin);
}

void BusyIndicator::updateDisplayList(double width, double height) {
    const double side = getStyle("squareSize").number();
    const double left = std::floor((width - (2 * squares - 1) * side) / 2), top = std::floor((height - side) / 2);
    graphics().clear();
    if (const auto plate = getStyle("plateColor")) {
        graphics().fill(plate.colour());
        graphics().rect({0, 0, width, height});
        graphics().endFill();
    }
    for (int i = 0; i < squares; ++i) {
        graphics().fill(getStyle(i == mLit ? "litColor" : "squareColor").colour());
        graphics().rect({left + 2 * i * side, top, side, side});
        graphics().endFill();
    }
}

}  // namespace stage
