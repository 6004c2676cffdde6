/*
 * Adds an arrow to the label row and places it by hand after the base has laid out the label.
 */
#include "mobile/settings/information/CategoryListItemRenderer.h"

#include <cmath>

#include "stage/Bitmap.h"

namespace mobile {

void CategoryListItemRenderer::createChildren() {
    LabelItemRenderer::createChildren();
    // Without a skin there may be no bitmap, hence the null tests here and in updateDisplayList().
    mIndicator = stage::Bitmap::of(getStyle("indicatorSkin"));
    if (mIndicator) addChild(mIndicator);
}

void CategoryListItemRenderer::updateDisplayList(double width, double height) {
    LabelItemRenderer::updateDisplayList(width, height);
    if (!mIndicator) return;
    const double arrowWidth = mIndicator->preferredWidth(), arrowHeight = mIndicator->preferredHeight();
    // Rounded to whole units: an arrow 30 high in a row of 57 gives 13.5, placed at 14.
    mIndicator->setLayoutBounds({width - getStyle("paddingRight").number() - arrowWidth,
                                 std::round((height - arrowHeight) / 2), arrowWidth, arrowHeight});
}

}  // namespace mobile
