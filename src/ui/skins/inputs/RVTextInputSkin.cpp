#include "ui/skins/inputs/RVTextInputSkin.h"

#include "stage/Bitmap.h"

namespace ui {

void RVTextInputSkin::createChildren() {
    PlainTextInputSkin::createChildren();
    mBorder = stage::Bitmap::of(getStyle("backgroundImage"));
    if (mBorder) addChildAt(mBorder, 0);
}

void RVTextInputSkin::commitState() {
    PlainTextInputSkin::commitState();
    if (state() == "disabled") setAlpha(getStyle("disabledAlpha").number(alpha()));
}

void RVTextInputSkin::measure() {
    PlainTextInputSkin::measure();
    const double image = mBorder ? mBorder->naturalSize().height : 0;
    setMeasuredSize(0, image > 0 ? image : measuredHeight());
}

void RVTextInputSkin::layoutParts(double width, double height) {
    PlainTextInputSkin::layoutParts(width, height);
    if (mBorder) mBorder->setLayoutBounds({0, 0, width, height});
}

void RVTextInputSkin::drawBackground(double width, double height) {
    if (!mBorder) PlainTextInputSkin::drawBackground(width, height);
}

}  // namespace ui
