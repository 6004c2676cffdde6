/*
 * Paints the chosen line on the button of a closed combo box, where the label would be. Each
 * background pass clears the line's own display object and draws it again from the host button's
 * current data.
 */
#include "mobile/chart/selectors/StyleComboListButtonSkin.h"

#include "mobile/chart/selectors/LineSample.h"
#include "stage/styles/ByDevice.h"
#include "stage/text/Label.h"
#include "ui/controls/pickers/ComboBoxDropButton.h"

namespace mobile {

StyleComboListButtonSkin::StyleComboListButtonSkin() {
    // This inset also ends the line, which `drawBackground` stops that far from the right edge.
    content().right = stage::byDevice({.phone = {34, 39, 52}, .tablet = {34, 39, 65}});
}

void StyleComboListButtonSkin::createChildren() {
    ComboListButtonSkin::createChildren();
    labelDisplay()->setVisible(false);
    addChild(mSample);
}

void StyleComboListButtonSkin::drawBackground(double width, double height) {
    ComboListButtonSkin::drawBackground(width, height);
    mSample->graphics().clear();
    // Without a chosen item the button stays empty, as the previous line is already cleared.
    if (const auto& chosen = host<ui::ComboBoxDropButton>().data()) {
        LineSample::of(*chosen).draw(mSample->graphics(), content().left, width - content().right, height,
                                     getStyle("color").colour());
    }
}

}  // namespace mobile
