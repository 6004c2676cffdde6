/*
 * Puts the image of the current state behind icon and label and sizes the button by it.
 * commitState() picks the image through borderForState(), which subclasses can override, and sets
 * it on mBorder; measure() and layoutParts() then read its natural size from there. Without an
 * image the plain box of the base class is measured and drawn.
 */
#include "ui/skins/buttons/DialogButtonSkin.h"

#include <algorithm>

#include "stage/Bitmap.h"
#include "stage/styles/ByDevice.h"
#include "stage/text/Label.h"

namespace ui {

using stage::StyleValue;

DialogButtonSkin::DialogButtonSkin() {
    // The first density keeps the gap empty, so layoutParts() falls back to the style "gap"; the
    // other two fix it at 10.
    mContent.gap = stage::byDensity<std::optional<double>>(mContent.gap, 10, 10);
}

void DialogButtonSkin::createChildren() {
    PlainButtonSkin::createChildren();
    mBorder = stage::make<stage::Bitmap>();
    // At index 0 the image lies behind icon and label.
    addChildAt(mBorder, 0);
    mContent.top = getStyle("layoutPaddingTop").number();
    if (skinWidth()) mContent.left = mContent.right = 0;
}

std::optional<double> DialogButtonSkin::skinWidth() const {
    const auto width = getStyle("skinWidth");
    return width ? std::optional(width.number()) : std::nullopt;
}

bool DialogButtonSkin::isPressedState() const {
    return state() == "down" || state() == "downAndSelected" || state() == "upAndSelected";
}

StyleValue DialogButtonSkin::borderForState() {
    // A value once found is kept for the life of the skin, while an absent one is looked up again
    // on each call.
    if (!mNormalSkin) mNormalSkin = getStyle("normalSkin");
    if (!mPressedSkin) mPressedSkin = getStyle("pressedSkin");
    return isPressedState() && mPressedSkin ? mPressedSkin : mNormalSkin;
}

void DialogButtonSkin::commitState() {
    Skin::commitState();
    const auto border = borderForState();
    const auto* image = border.image();
    mBorder->setImage(image ? stage::Image{image->name, nullptr} : stage::Image{},
                      image ? image->slices : std::nullopt);
    // The alpha works as a switch: 0 hides the image, and a value such as 0.4 still shows it in
    // full.
    mBorder->setAlpha(getStyle("backgroundAlpha").number(1) == 0 ? 0 : 1);
    labelDisplay()->setStyle("color", isPressedState() ? getStyle("selectedColor") : StyleValue());
}

double DialogButtonSkin::borderHeight() const { return mBorder->naturalSize().height; }

void DialogButtonSkin::measure() {
    PlainButtonSkin::measure();
    const auto image = mBorder->naturalSize();
    const double wantedWidth = skinWidth().value_or(0), wantedHeight = getStyle("skinHeight").number();
    // The style wins, then the image, then the size measured by the base class; a style of 0
    // counts as not given. The chosen width is also the minimum, so the button does not ask to be
    // narrower than its image.
    const double width = wantedWidth != 0 ? wantedWidth : image.width > 0 ? image.width : measuredWidth();
    const double height = wantedHeight != 0 ? wantedHeight : image.height > 0 ? image.height : measuredHeight();
    setMeasuredSize(width, height, width, wantedHeight != 0 || image.height > 0 ? height : measuredMinHeight());
}

void DialogButtonSkin::layoutParts(double width, double height) {
    mBorder->setLayoutBounds({0, 0, width, borderHeight()});
    const double gap = mContent.gap.value_or(getStyle("gap").number());
    // Half of the space at the sides gives way before the text does.
    const double spare = std::max(0.0, width - contentWidth(gap)), sides = mContent.left + mContent.right;
    // With 10 at each side, a width of 100 and content of 84, the spare 16 of 20 gives a share of
    // 0.8: the text starts at 8 and has 84. With content of 95 the share stops at 0.5, and the
    // text has to manage with 90.
    const double share = sides > 0 ? std::clamp(spare / sides, 0.5, 1.0) : 0;
    const stage::Rect room{mContent.left * share, mContent.top, width - sides * share, height - mContent.top};
    layoutContent(room, gap, mContent.centred);
}

void DialogButtonSkin::drawBackground(double width, double height) {
    if (!borderForState() && getStyle("backgroundAlpha").number(1) != 0) {
        return PlainButtonSkin::drawBackground(width, height);
    }
    graphics().fill(0, 0);  // all of it can be touched
    graphics().rect({0, 0, width, height});
    graphics().endFill();
}

void ExpandableButtonSkin::measure() {
    DialogButtonSkin::measure();
    const double wantedWidth = getStyle("expandedSkinWidth").number();
    const double wantedHeight = getStyle("expandedSkinHeight").number();
    // The width can only grow beyond the measured one, whereas a height given by the style
    // replaces the image's height, even with a smaller one.
    const double height = borderHeight() > 0 ? borderHeight() : measuredHeight();
    setMeasuredSize(std::max(measuredWidth(), wantedWidth), wantedHeight != 0 ? wantedHeight : height,
                    measuredMinWidth(), measuredMinHeight());
}

}  // namespace ui
