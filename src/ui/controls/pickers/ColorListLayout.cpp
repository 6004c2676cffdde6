#include "ui/controls/pickers/ColorListLayout.h"

#include <cmath>

#include "stage/Group.h"
#include "stage/styles/ByDevice.h"

namespace ui {

ColorListLayout::ColorListLayout() : mPadding(stage::byDensity(10, 10, 20)), mGap(stage::byDensity(5, 5, 10)) {}

void ColorListLayout::setColumnCount(int count) {
    if (mColumnCount == count) return;
    mColumnCount = count;
    invalidate();
}

void ColorListLayout::measure() {
    double width = 2 * mPadding, height = 2 * mPadding;
    if (const auto count = target()->elementCount(); count > 0) {
        const auto& cell = *target()->elementAt(0);
        const double rows = std::ceil(static_cast<double>(count) / mColumnCount);
        width += mColumnCount * cell.preferredWidth() + mGap * (mColumnCount - 1);
        height += rows * cell.preferredHeight() + mGap * (rows - 1);
    }
    target()->setMeasured(width, height, width, height);
}

void ColorListLayout::updateDisplayList(double, double) {
    double x = mPadding, y = mPadding;
    for (std::size_t i = 0; i < target()->elementCount(); ++i) {
        auto& cell = *target()->elementAt(i);
        cell.setLayoutBounds({x, y, cell.preferredWidth(), cell.preferredHeight()});
        x += cell.width() + mGap;
        if ((i + 1) % static_cast<std::size_t>(mColumnCount) != 0) continue;
        x = mPadding;
        y += cell.height() + mGap;
    }
}

}  // namespace ui
