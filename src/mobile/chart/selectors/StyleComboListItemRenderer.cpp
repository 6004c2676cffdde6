/*
 * Draws a line in a row of the open list, where the label would be. The line lives in a child of
 * its own, which is cleared and repainted in each display pass.
 */
#include "mobile/chart/selectors/StyleComboListItemRenderer.h"

#include "mobile/chart/selectors/LineSample.h"
#include "stage/Bitmap.h"

namespace mobile {

void StyleComboListItemRenderer::createChildren() {
    ComboListItemRenderer::createChildren();
    labelDisplay()->setVisible(false);
    // Keeps the picture from becoming the target of taps meant for the row.
    mSample->setPointerEnabled(false);
    addChild(mSample);  // the background image is inserted below all children
}

void StyleComboListItemRenderer::commitProperties() {
    ComboListItemRenderer::commitProperties();
    // The line is painted only in `updateDisplayList`, so changed data must ask for that pass.
    invalidateDisplay();
}

void StyleComboListItemRenderer::updateDisplayList(double width, double height) {
    ComboListItemRenderer::updateDisplayList(width, height);
    mSample->graphics().clear();
    if (!data()) return;
    // Ends the line before the indicator if the row has one, otherwise at the right padding.
    const double right = indicator() ? indicator()->x() - getStyle("horizontalGap").number()
                                     : width - getStyle("paddingRight").number();
    LineSample::of(*data()).draw(mSample->graphics(), getStyle("paddingLeft").number(), right, height,
                                 getStyle("color").colour());
}

}  // namespace mobile
