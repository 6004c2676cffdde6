/*
 * Adjusts the content layout inherited from DialogButtonSkin for a combo box, and in the second
 * class stacks a message line beneath the label.
 */
#include "ui/skins/inputs/ComboListButtonSkin.h"

#include <algorithm>

#include "stage/styles/ByDevice.h"
#include "stage/text/Label.h"

namespace ui {

ComboListButtonSkin::ComboListButtonSkin() {
    content().centred = false;
    content().left = stage::byDensity(10, 10, 15);
    content().right = stage::byDensity(30, 30, 55);
    content().gap = 10;
}

// A long label takes the space at the sides, but not that of the arrow.
void ComboListButtonSkin::layoutParts(double width, double height) {
    // Runs first because the label's x and width are read afterwards. The label is only ever
    // narrowed: at width 200, x 10 and 21 kept for the arrow it gets 169 at most.
    DialogButtonSkin::layoutParts(width, height);
    auto& label = *labelDisplay();
    const double room = width - stage::byDensity(21, 30, 42) - label.x();
    if (label.width() > room) label.setLayoutSize(std::max(0.0, room), label.height());
}

void CurrencyComboButtonSkin::createChildren() {
    ComboListButtonSkin::createChildren();
    mMessage = stage::make<stage::Label>();
    mMessage->setStyleName(getStyle("messageStyleName").text());
    addChild(mMessage);
    offerPart("messageDisplay", mMessage);
}

void CurrencyComboButtonSkin::layoutParts(double width, double height) {
    const double bottom = stage::byDensity(10, 0, 20);
    const double indent = stage::byDensity(1, 0, 1);
    // The inherited layout sees a lower button, which keeps space for the message: a height of 80
    // with bottom 20 is laid out as 60.
    ComboListButtonSkin::layoutParts(width, height - bottom);
    const auto* label = labelDisplay();
    const double left = label->x() + indent;
    // Depends on the label's final place, so it follows the inherited layout. The message may run
    // to the button's right edge, unlike the label.
    mMessage->setLayoutBounds({left, label->y() + label->height() + getStyle("verticalGap").number(),
                               std::max(0.0, std::min(mMessage->preferredWidth(), width - left)),
                               mMessage->preferredHeight()});
}

}  // namespace ui
