#include "ui/skins/views/MenuCalloutSkin.h"

#include <algorithm>

#include "stage/Bitmap.h"
#include "stage/controls/Callout.h"
#include "ui/skins/views/MenuCalloutArrow.h"

namespace ui {

void MenuCalloutSkin::createChildren() {
    CalloutSkin::createChildren();
    mBorder = stage::Bitmap::of(getStyle("borderImage"));
    if (mBorder) addChildAt(mBorder, 0);
    mArrow = stage::make<MenuCalloutArrow>();
    addChild(mArrow);
}

void MenuCalloutSkin::layoutParts(double width, double height) {
    CalloutSkin::layoutParts(width, height);
    if (mBorder) mBorder->setLayoutBounds({0, 0, width, height});
    const auto& callout = host<stage::Callout>();
    // The arrow covers one pixel of the frame. Its image points to the left only.
    const double top = std::max(0.0, callout.ownerBounds().y) + borderThickness();
    mArrow->setLayoutBounds({1 - arrowSize.width, top, arrowSize.width, arrowSize.height});
    mArrow->setVisible(callout.arrow() == stage::Callout::Arrow::left);
}

}  // namespace ui
