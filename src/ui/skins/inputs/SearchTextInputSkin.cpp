#include "ui/skins/inputs/SearchTextInputSkin.h"

#include <algorithm>
#include <cmath>

#include "stage/Bitmap.h"
#include "stage/text/EditedText.h"

namespace ui {

void SearchTextInputSkin::createChildren() {
    RVTextInputSkin::createChildren();
    mIcon = stage::Bitmap::of(getStyle("icon"));
    if (mIcon) addChild(mIcon);
}

void SearchTextInputSkin::layoutParts(double width, double height) {
    RVTextInputSkin::layoutParts(width, height);
    if (!mIcon) return;
    const auto icon = mIcon->naturalSize();
    mIcon->setLayoutBounds(
        {getStyle("iconLeft").number(), std::floor((height - icon.height) / 2), icon.width, icon.height});
    auto& text = *textDisplay();
    const double left = getStyle("textLeft").number();
    text.setLayoutBounds(
        {left, text.y(), std::max(0.0, width - left - getStyle("padding").number()), text.height()});
}

}  // namespace ui
