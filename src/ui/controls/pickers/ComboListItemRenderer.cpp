/*
 * Keeps two images of a list row in step with its selected state, one behind the label and one at
 * its right. A new state only sets a flag and invalidates; commitProperties() then swaps the
 * images, measure() makes room for the mark, and updateDisplayList() places both and narrows the
 * label. While the row is pressed, a plain colour is drawn and the background image is hidden.
 */
#include "ui/controls/pickers/ComboListItemRenderer.h"

#include <algorithm>
#include <cmath>

#include "stage/Bitmap.h"

namespace ui {

namespace {
constexpr double indicatorGap = 15;  // left of the mark
}  // namespace

void ComboListItemRenderer::setSelected(bool selected) {
    LabelItemRenderer::setSelected(selected);
    updateIndicator();
}

void ComboListItemRenderer::updateIndicator() {
    mIndicatorStale = true;
    invalidateProperties();
    invalidateDisplay();
}

void ComboListItemRenderer::createChildren() {
    LabelItemRenderer::createChildren();
    updateIndicator();
}

// The old image goes first, so a style without an image leaves null and no leftover child. The
// index is capped because callers count the children before the removal: with 3 children and the
// mark among them, 3 is passed but only 2 is still valid.
std::shared_ptr<stage::Bitmap> ComboListItemRenderer::replaced(std::shared_ptr<stage::Bitmap> before,
                                                               std::string_view style, std::size_t index) {
    if (before) removeChild(*before);
    auto image = stage::Bitmap::of(getStyle(style));
    if (!image) return nullptr;
    image->setPointerEnabled(false);
    addChildAt(image, std::min(index, children().size()));
    return image;
}

void ComboListItemRenderer::commitProperties() {
    LabelItemRenderer::commitProperties();
    // Reading the flag clears it, so commits for other properties don't rebuild the images.
    if (!std::exchange(mIndicatorStale, false)) return;
    mBackground = replaced(mBackground, selected() ? "selectedSkin" : "normalSkin", 0);
    labelDisplay()->setStyle("fontWeight", selected() ? getStyle("selectedFontWeight") : stage::StyleValue());
    mIndicator =
        replaced(mIndicator, isIndicatorSelected() ? "indicatorSelected" : "indicatorNormal", children().size());
}

void ComboListItemRenderer::measure() {
    const double padding = getStyle("paddingTop").number() + getStyle("paddingBottom").number();
    const auto* text = labelDisplay();
    double width = text->preferredWidth() + getStyle("paddingLeft").number() + getStyle("paddingRight").number();
    double height = text->preferredHeight() + padding;
    if (mIndicator) {
        width += mIndicator->preferredWidth() + indicatorGap;
        height = std::max(height, mIndicator->preferredHeight() + padding);
    }
    // A background image sets the row height alone, even where the text or the mark is higher.
    setMeasuredSize(width, mBackground ? mBackground->preferredHeight() : height);
}

void ComboListItemRenderer::updateDisplayList(double width, double height) {
    LabelItemRenderer::updateDisplayList(width, height);
    if (mBackground) {
        mBackground->setVisible(!pressed());
        mBackground->setLayoutBounds({0, 0, width, height});
    }
    if (!mIndicator) return;
    const double size = mIndicator->preferredWidth(), left = width - getStyle("paddingRight").number() - size;
    // Adding 0.5 before the floor rounds to a whole pixel: a mark of 20 in a row of 45 gives 12.5
    // and lands at 13.
    mIndicator->setLayoutBounds({left, std::floor((height - mIndicator->preferredHeight()) / 2 + 0.5), size,
                                 mIndicator->preferredHeight()});
    auto* text = labelDisplay();
    // The label is only narrowed, never widened. In a row 300 wide with a right padding of 10 and
    // a mark of 20, the mark starts at 270, so a label at x 10 gets at most 245.
    text->setLayoutSize(std::max(0.0, std::min(text->width(), left - indicatorGap - text->x())), text->height());
}

void ComboListItemRenderer::drawBackground(double width, double height) {
    if (!pressed()) return;  // else its image is the ground
    graphics().fill(getStyle("pressedColor").colour());
    graphics().rect({0, 0, width, height});
    graphics().endFill();
}

}  // namespace ui
