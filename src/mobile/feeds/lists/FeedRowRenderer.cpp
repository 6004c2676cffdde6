#include "mobile/feeds/lists/FeedRowRenderer.h"

#include <cmath>

#include "stage/Bitmap.h"

namespace mobile {

void FeedRowRenderer::setShowArrow(bool show) {
    mShowArrow = show;
    if (mArrow) mArrow->setVisible(show);
}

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
    mArrow->setLayoutBounds({width - getStyle("iconPaddingRight").number() - size.width,
                             std::floor((height - size.height) / 2), size.width, size.height});
}

void FeedRowRenderer::renderBackground(double width, double height) {
    const auto fill = [&](std::string_view colour, double top, double bandHeight) {
        graphics().fill(getStyle(colour).colour());
        graphics().rect({0, top, width, bandHeight});
        graphics().endFill();
    };
    const double border = getStyle("borderWidth").number();
    graphics().clear();
    fill(selected() ? "selectionColor" : "backgroundColor", 0, height);
    fill("borderColor", 0, border);
    fill("borderShadowColor", height - border, border);
}

}  // namespace mobile
