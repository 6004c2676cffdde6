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
    setMeasuredSize((2 * squares - 1) * side, side);
}

void BusyIndicator::updateDisplayList(double width, double height) {
    const double side = getStyle("squareSize").number();
    const double left = std::floor((width - measuredWidth()) / 2), top = std::floor((height - side) / 2);
    graphics().clear();
    for (int i = 0; i < squares; ++i) {
        graphics().fill(getStyle(i == mLit ? "litColor" : "squareColor").colour());
        graphics().rect({left + 2 * i * side, top, side, side});
        graphics().endFill();
    }
}

}  // namespace stage
