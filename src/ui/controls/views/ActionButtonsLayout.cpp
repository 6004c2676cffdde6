#include "ui/controls/views/ActionButtonsLayout.h"

#include "config/ApplicationConfig.h"
#include "stage/Group.h"

namespace ui {

namespace {

struct ButtonSpacing {
    double gap, sides, ends;
};

ButtonSpacing buttonSpacing() {
    const bool phone = config::ApplicationConfig::usePhoneLayout();
    const int density = config::ApplicationConfig::stylesDPI();
    if (density == 320) return phone ? ButtonSpacing{9, 0, 9} : ButtonSpacing{10, 10, 10};
    return phone && density == 160 ? ButtonSpacing{4, 0, 5} : ButtonSpacing{5, 5, 5};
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
