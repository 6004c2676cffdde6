/*
 * Paints one image over the whole button, and only when a change of state has asked for it:
 * commitState() sets mImageDue, and the next updateDisplayList() with a real size clears it.
 */
#include "ui/skins/buttons/FixedImageButtonSkin.h"

namespace ui {

void FixedImageButtonSkin::regenerateStyleCache(bool) {
    // Only the first call reads the styles; later ones do nothing.
    if (!std::exchange(mStylesRead, true)) Skin::regenerateStyleCache(false);
}

void FixedImageButtonSkin::commitState() {
    mImageDue = true;
    Skin::commitState();
}

void FixedImageButtonSkin::measure() {
    setMeasuredSize(getStyle("skinWidth").number(), getStyle("skinHeight").number());
}

stage::StyleValue FixedImageButtonSkin::getBorderImageForCurrentState() {
    auto& image = state() == "down" ? mPressedSkin : mNormalSkin;
    if (!image) image = getStyle(state() == "down" ? "pressedSkin" : "normalSkin");
    return image;
}

void FixedImageButtonSkin::updateDisplayList(double width, double height) {
    // At zero size the mark stays set, so the image is painted once there is a size.
    if (!mImageDue || width == 0 || height == 0) return;
    mImageDue = false;
    const auto border = getBorderImageForCurrentState();
    const auto* image = border.image();
    // Leaves before clear(), so the earlier picture stays.
    if (!image) return;
    graphics().clear();
    graphics().fill(stage::ImageFill{.image = {image->name, nullptr}});
    graphics().rect({0, 0, width, height});
    graphics().endFill();
}

}  // namespace ui
