/*
 * Shows one image and measures as large as the image is by nature. `naturalSize` is the common
 * test: an empty size makes `measure` reserve a small square and `updateDisplayList` draw a
 * crossed box there instead of the image.
 */
#include "stage/Bitmap.h"

#include <string>

#include "base/Log.h"
#include "stage/TextLines.h"

namespace stage {

std::shared_ptr<Bitmap> Bitmap::of(const StyleValue& style) {
    auto* image = style.image();
    return image ? make<Bitmap>(Image{image->name, nullptr}, image->slices) : nullptr;
}

void Bitmap::setImage(Image image, std::optional<Insets> slices) {
    if (mImage == image && mSlices == slices) return;
    mImage = std::move(image);
    mSlices = slices;
    invalidateSize();
    invalidateDisplay();
}

// A recorded picture knows its own bounds; a named image is looked up through the text measurer,
// and an unknown name gives an empty size.
Size Bitmap::naturalSize() const {
    if (mImage.picture) return mImage.picture->bounds.size();
    return mImage ? textMeasurer().image(mImage.name).value_or(Size{}) : Size{};
}

void Bitmap::measure() {
    constexpr double standIn = 16;
    Size size = naturalSize();
    if (mImage && size.empty()) {
        base::Log::debug("no image " + mImage.name);
        size = {standIn, standIn};
    }
    setMeasuredSize(size.width, size.height);
}

void Bitmap::updateDisplayList(double width, double height) {
    auto& canvas = graphics();
    canvas.clear();
    // Without an image the cleared canvas stays empty, so the crossed box stands for a missing
    // image, not for none.
    if (!mImage || width <= 0 || height <= 0) return;
    if (!naturalSize().empty()) return canvas.image({mImage, {0, 0, width, height}, mSlices});
    canvas.stroke({.width = 1, .colour = 0xFF00FF});
    canvas.rect({0, 0, width, height});
    canvas.moveTo({0, 0});
    canvas.lineTo({width, height});
    canvas.moveTo({width, 0});
    canvas.lineTo({0, height});
}

}  // namespace stage
