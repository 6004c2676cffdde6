/*
 * Extends the menu row by a switch at its right end. The switch alone holds the checked state, and
 * its change event is raised again by the row, so that listeners need not know the switch.
 */
#include "mobile/chart/controls/ChartMenuToggleItemRenderer.h"

#include <algorithm>
#include <cmath>

#include "stage/controls/ToggleSwitch.h"

namespace mobile {

ChartMenuToggleItemRenderer::ChartMenuToggleItemRenderer(std::string_view labelId, std::string_view icon)
    : ChartMenuItemRenderer(labelId, icon), mSwitch(stage::make<stage::ToggleSwitch>()) {
    // Takes away the arrow that the base constructor has just set.
    setNavigationIconFunction({});
    mSwitch->setId("toggleSwitch");
    keep(mSwitch->subscribe(stage::change, [this](base::Event&) { dispatch(base::Event(stage::change)); }));
}

bool ChartMenuToggleItemRenderer::checked() const { return mSwitch->selected(); }
void ChartMenuToggleItemRenderer::setChecked(bool checked) { mSwitch->setSelected(checked); }

void ChartMenuToggleItemRenderer::createChildren() {
    ChartMenuItemRenderer::createChildren();
    addChild(mSwitch);
}

void ChartMenuToggleItemRenderer::updateDisplayList(double width, double height) {
    // Has to come first, as it lays out the label that is shortened below.
    ChartMenuItemRenderer::updateDisplayList(width, height);
    const double switchWidth = mSwitch->preferredWidth(), switchHeight = mSwitch->preferredHeight();
    const double left = width - getStyle("paddingRight").number() - switchWidth;
    mSwitch->setLayoutBounds({left, std::round((height - switchHeight) / 2), switchWidth, switchHeight});
    auto& text = *labelDisplay();
    // The label is only ever narrowed: with the switch at 240 and the text at 40, a width of 230
    // becomes 200. If the text starts beyond the switch, the width is 0.
    text.setLayoutSize(std::clamp(left - text.x(), 0.0, text.width()), text.height());
}

}  // namespace mobile
