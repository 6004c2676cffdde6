#include "ui/controls/views/ActionButtonsLayout.h"

#include "stage/Group.h"
#include "stage/styles/ByDevice.h"

namespace ui {

namespace {

struct ButtonSpacing {
    double gap, sides, ends;
};

ButtonSpacing buttonSpacing() {
    return stage::byDevice<ButtonSpacing>(
        {.phone = {{4, 0, 5}, {5, 5, 5}, {9, 0, 9}}, .tablet = {{5, 5, 5}, {5, 5, 5}, {10, 10, 10}}});
}

}  // namespace

ActionButtonsLayout::ActionButtonsLayout() {
    const auto spacing = buttonSpacing();
    setGap(spacing.gap);
    setPadding({spacing.sides, spacing.ends, spacing.sides, spacing.ends});
    setVerticalAlign(stage::Align::center);
}

void ActionButtonsLayout::updateDisplayList(double width, double height) {
    if (width <= 0 || height <= 0) return;
    if (!mColumn && width < target()->measuredWidth()) {
        mColumn = true;
        target()->setWidth({});
        target()->setHeight({});
        target()->invalidateSize();
    }
    layOutRow(mColumn, width, height);
}

}  // namespace ui
