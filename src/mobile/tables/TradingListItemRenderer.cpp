/*
 * Reads the measures of a band from the named layout style when properties are committed, and
 * paints it over the row's ordinary background. A new style name discards the band, so the next
 * commit reads it again; a new line count only repaints.
 */
#include "mobile/tables/TradingListItemRenderer.h"

#include "mobile/tables/LayoutStyle.h"

namespace mobile {

void TradingListItemRenderer::setAdvancedStyleName(std::string name) {
    if (name == mStyle) return;
    mStyle = std::move(name);
    mBand.reset();
    mLines = 1;
    setHeight(std::nullopt);
    invalidateProperties();
    invalidateSize();
    invalidateBackground();
}

void TradingListItemRenderer::setNumDetailsLines(int lines) {
    if (lines == mLines) return;
    mLines = lines;
    invalidateBackground();
}

void TradingListItemRenderer::commitProperties() {
    DetailedListItemRenderer::commitProperties();
    if (mStyle.empty() || mBand) return;
    const LayoutStyle style(mStyle);
    if (!style) return;
    mBand = Band{style.number("detailsHeight"), style.number("detailsPaddingLeft"),
                 style.number("detailsPaddingRight"), style.colour("detailsColor")};
    invalidateBackground();
}

void TradingListItemRenderer::renderBackground(double width, double height) {
    DetailedListItemRenderer::renderBackground(width, height);
    if (!mBand || !highlightDetails()) return;
    // The band grows upwards from the bottom edge: in a row 60 high, two lines of 14 start it at
    // 32.
    const double top = height - mBand->height * mLines;
    graphics().fill(mBand->colour);
    graphics().rect({mBand->left, top, width - mBand->left - mBand->right, height - top});
    graphics().endFill();
}

}  // namespace mobile
