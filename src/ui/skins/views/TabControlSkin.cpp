#include "ui/skins/views/TabControlSkin.h"

#include "stage/Bitmap.h"
#include "stage/controls/Button.h"

namespace ui {

void TabControlSkin::createChildren() {
    mBackground = stage::Bitmap::of(getStyle("backgroundImage"));
    mLayer = stage::make<stage::Component>();
    mLayer->setPointerEnabled(false);
    mLayer->setCachedAsBitmap(true);
    addChild(mLayer);
    offerPart("backgroundLayer", mLayer);
    const auto addButton = [this](const char* id, const char* style) {
        auto button = stage::make<stage::Button>();
        button->setId(id);
        button->setStyleName(style);
        addChild(button);
        offerPart(id, button);
        return button;
    };
    mScrollLeft = addButton("scrollLeftButton", "buttonTabScrollLeft");
    mScrollRight = addButton("scrollRightButton", "buttonTabScrollRight");
}

void TabControlSkin::measure() { setMeasuredSize(0, mBackground ? mBackground->naturalSize().height : 0); }

void TabControlSkin::layoutParts(double width, double height) {
    const double top = getStyle("badgePaddingTop").number();  // only badges extend above it
    setClip(base::Rect{0, top, width, height - top});
    mScrollLeft->setLayoutBounds({0, 0, mScrollLeft->preferredWidth(), mScrollLeft->preferredHeight()});
    const double size = mScrollRight->preferredWidth();
    mScrollRight->setLayoutBounds({width - size, 0, size, mScrollRight->preferredHeight()});
}

void TabControlSkin::drawBackground(double width, double height) {
    if (!mBackground) return;
    graphics().fill(stage::ImageFill{.image = mBackground->image(), .origin = {}, .matrix = {}});
    graphics().rect({0, 0, width, height});
    graphics().endFill();
}

}  // namespace ui
