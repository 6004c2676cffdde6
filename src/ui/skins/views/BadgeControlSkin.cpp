#include "ui/skins/views/BadgeControlSkin.h"

#include <cmath>

#include "stage/Bitmap.h"
#include "stage/text/Label.h"

namespace ui {

void BadgeControlSkin::createChildren() {
    mBackground = stage::Bitmap::of(getStyle("backgroundImage"));
    if (mBackground) addChild(mBackground);
    mLabel = stage::make<stage::Label>();
    addChild(mLabel);
    offerPart("labelDisplay", mLabel);
}

void BadgeControlSkin::measure() {
    const stage::Component& size = mBackground ? static_cast<stage::Component&>(*mBackground) : *mLabel;
    setMeasuredSize(size.preferredWidth(), size.preferredHeight());
}

void BadgeControlSkin::layoutParts(double width, double height) {
    if (mBackground) mBackground->setLayoutBounds({0, 0, width, height});
    const double text = mLabel->preferredWidth();
    mLabel->setLayoutBounds({getStyle("paddingLeft").number() + std::floor((width - text) / 2 + 0.5),
                             getStyle("paddingTop").number(), text, mLabel->preferredHeight()});
}

}  // namespace ui
