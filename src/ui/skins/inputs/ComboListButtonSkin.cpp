#include "ui/skins/inputs/ComboListButtonSkin.h"

#include <algorithm>

#include "base/Context.h"
#include "base/DeviceClass.h"
#include "stage/text/Label.h"

namespace ui {

namespace {
int screenDensity() { return base::DeviceClass::current().density; }
}  // namespace

ComboListButtonSkin::ComboListButtonSkin() {
    const bool large = screenDensity() == 320;
    content().centred = false;
    content().left = large ? 15 : 10;
    content().right = large ? 55 : 30;
    content().gap = 10;
}

void CurrencyComboButtonSkin::createChildren() {
    ComboListButtonSkin::createChildren();
    mMessage = stage::make<stage::Label>();
    mMessage->setStyleName(getStyle("messageStyleName").text());
    addChild(mMessage);
    offerPart("messageDisplay", mMessage);
}

void CurrencyComboButtonSkin::layoutParts(double width, double height) {
    const double bottom = screenDensity() == 320 ? 20 : screenDensity() == 160 ? 10 : 0;
    const double indent = screenDensity() == 240 ? 0 : 1;
    ComboListButtonSkin::layoutParts(width, height - bottom);
    const auto* label = labelDisplay();
    const double left = label->x() + indent;
    mMessage->setLayoutBounds({left, label->y() + label->height() + getStyle("verticalGap").number(),
                               std::max(0.0, std::min(mMessage->preferredWidth(), width - left)),
                               mMessage->preferredHeight()});
}

}  // namespace ui
