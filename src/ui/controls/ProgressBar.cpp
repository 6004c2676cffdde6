#include "ui/controls/ProgressBar.h"

#include <cmath>

#include "stage/Bitmap.h"

namespace ui {

void ProgressBar::setCurrentValue(double value) {
    mCurrentValue = value;
    invalidateDisplay();
}

void ProgressBar::createChildren() {
    mBackground = stage::Bitmap::of(getStyle("backgroundImage"));
    if (mBackground) addChild(mBackground);
    mProgress = stage::Bitmap::of(getStyle("progressImage"));
    mFill = stage::make<stage::DisplayObject>();
    addChild(mFill);
}

void ProgressBar::measure() {
    if (!mBackground) return;
    const auto size = mBackground->naturalSize();
    setMeasuredSize(size.width, size.height, size.width, size.height);
}

void ProgressBar::updateDisplayList(double width, double height) {
    if (mBackground) mBackground->setLayoutBounds({0, 0, width, mBackground->preferredHeight()});
    auto& canvas = mFill->graphics();
    canvas.clear();
    const double range = mMaxValue - mMinValue;
    if (!mProgress || range <= 0) return;  // a download whose size isn't known yet
    const double left = getStyle("paddingLeft").number(), top = getStyle("paddingTop").number();
    const double room = width - left - getStyle("paddingRight").number();
    const double done = std::floor(room * (mCurrentValue - mMinValue) / range + 0.5);
    if (done <= 0) return;
    canvas.fill(stage::ImageFill{.image = mProgress->image(), .origin = {left, top}, .matrix = {}});
    canvas.rect({left, top, done, height - top - getStyle("paddingBottom").number()});
    canvas.endFill();
}

}  // namespace ui
