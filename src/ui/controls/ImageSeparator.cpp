#include "ui/controls/ImageSeparator.h"

#include "stage/Bitmap.h"

namespace ui {

void ImageSeparator::createChildren() { mImage = stage::Bitmap::of(getStyle("backgroundImage")); }

void ImageSeparator::measure() {
    if (!mImage) return;
    const auto size = mImage->naturalSize();
    setMeasuredSize(size.width, size.height);
}

void ImageSeparator::updateDisplayList(double width, double height) {
    graphics().clear();
    if (!mImage) return;
    const auto size = mImage->naturalSize();
    graphics().fill(stage::ImageFill{.image = mImage->image(), .origin = {}, .matrix = {}});
    graphics().rect(mVertical ? base::Rect{0, 0, size.width, height} : base::Rect{0, 0, width, size.height});
    graphics().endFill();
}

}  // namespace ui
