/*
 * Lays out a plain button's content slightly in from the left, with the label lifted a little.
 */
#include "ui/skins/buttons/TransparentButtonSkin.h"

#include <algorithm>

#include "stage/text/Label.h"

namespace ui {

void TransparentButtonSkin::layoutParts(double width, double height) {
    constexpr double paddingLeft = 2, raised = 1;
    layoutContent({paddingLeft, 0, std::max(0.0, width - paddingLeft), height}, getStyle("gap").number());
    // Has to follow layoutContent(), which places the label.
    labelDisplay()->setY(labelDisplay()->y() - raised);
}

void TransparentButtonSkin::drawBackground(double width, double height) {
    graphics().fill(0, 0);
    graphics().rect({0, 0, width, height});
    graphics().endFill();
}

}  // namespace ui
