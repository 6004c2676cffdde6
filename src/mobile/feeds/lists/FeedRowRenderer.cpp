/*
 * Builds a row on the base renderer: the arrow is created with the children and placed anew at
 * each layout, while the ground is painted as three filled bands.
 */
#include "mobile/feeds/lists/FeedRowRenderer.h"

#include <cmath>

#include "stage/Bitmap.h"

namespace mobile {

void FeedRowRenderer::setShowArrow(bool show) {
    mShowArrow = show;
    if (mArrow) mArrow->setVisible(show);
}

// Gives 0 without an arrow, so a layout can subtract it unconditionally.
double FeedRowRenderer::arrowWidth() const { return mArrow ? mArrow->naturalSize().width : 0; }

void FeedRowRenderer::createChildren() {
    DetailedListItemRenderer::createChildren();
    mArrow = stage::Bitmap::of(getStyle("navigationIcon"));
    if (!mArrow) return;
    mArrow->setPointerEnabled(false);
    addChild(mArrow);
}

void FeedRowRenderer::updateDisplayList(double width, double height) {
    DetailedListItemRenderer::updateDisplayList(width, height);
    if (!mArrow) return;
    const auto size = mArrow->naturalSize();
    // Rounding down keeps the arrow on a whole unit: in a row of 45 an arrow of 20 stands at 12,
    // not 12.5.
    mArrow->setLayoutBounds({width - getStyle("iconPaddingRight").number() - size.width,
                             std::floor((height - size.height) / 2), size.width, size.height});
}

void FeedRowRenderer::fillBand(std::string_view colourStyle, const base::Rect& band) {
    graphics().fill(getStyle(colourStyle).colour());
    graphics().rect(band);
    graphics().endFill();
}

void FeedRowRenderer::renderBackground(double width, double height) {
    const double border = getStyle("borderWidth").number();
    graphics().clear();
    fillBand(selected() ? "selectionColor" : "backgroundColor", {0, 0, width, height});
    // The borders lie over the ground's top and bottom edges, so they are filled after it.
    fillBand("borderColor", {0, 0, width, border});
    fillBand("borderShadowColor", {0, height - border, width, border});
}

}  // namespace mobile
