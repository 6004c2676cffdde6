#include "ui/skins/views/NavigatorSkins.h"

#include "stage/Bitmap.h"
#include "stage/styles/ByDevice.h"
#include "ui/controls/tabs/LogoActionBar.h"

namespace ui {

std::shared_ptr<stage::ActionBar> ViewNavigatorSkin::makeActionBar() const { return stage::make<LogoActionBar>(); }

void ViewNavigatorSkin::commitState() {
    PlainNavigatorSkin::commitState();
    actionBar().setStyle("backgroundAlpha", isOverlaid() ? 0.75 : 1);
}

void ViewSkin::drawBackground(double width, double height) {
    const auto image = getStyle("backgroundImage");
    if (const auto* tile = image.image()) {
        graphics().fill(stage::ImageFill{.image = {tile->name, nullptr}, .origin = {}, .matrix = {}});
        graphics().rect({0, 0, width, height});
        graphics().endFill();
    } else {
        PlainContainerSkin::drawBackground(width, height);
    }
    if (getStyle("bottomSeparatorAlpha").number() <= 0) return;
    double y = height - 2;
    for (const char* colour : {"bottomSeparatorColor", "bottomSeparatorShadowColor"}) {
        graphics().fill(getStyle(colour).colour());
        graphics().rect({0, y++, width, 1});
        graphics().endFill();
    }
}

ActionBarButtonSkin::ActionBarButtonSkin() {
    content().left = stage::byDensity<double>(content().left, 20, 20);
    content().right = stage::byDensity<double>(content().right, 20, 20);
}

void SeparatorSkin::createChildren() {
    mImage = stage::Bitmap::of(getStyle("image"));
    if (mImage) addChild(mImage);
}

void SeparatorSkin::measure() {
    if (mImage) setMeasuredSize(mImage->preferredWidth(), mImage->preferredHeight());
}

void SeparatorSkin::layoutParts(double width, double height) {
    if (!mImage || width <= 0 || height <= 0) return;
    const auto natural = mImage->naturalSize();
    if (natural.width < natural.height)
        mImage->setLayoutBounds({0, 0, natural.width, height});
    else
        mImage->setLayoutBounds({0, 0, width, natural.height});
}

}  // namespace ui
