/*
 * Shows one string through two labels, a shadow and the text proper; size and truncation are taken
 * from the text label alone.
 */
#include "ui/skins/LabelDisplayComponent.h"

#include <algorithm>
#include <cmath>

namespace ui {

LabelDisplayComponent::LabelDisplayComponent()
    : mShadow(stage::make<stage::Label>()), mText(stage::make<stage::Label>()) {
    addChild(mShadow);
    addChild(mText);
}

void LabelDisplayComponent::setText(const std::string& text) {
    mShadow->setText(text);
    mText->setText(text);
}

void LabelDisplayComponent::commitProperties() {
    mShadow->setAlpha(getStyle("textShadowAlpha").number());
    mShadow->setStyle("color", getStyle("textShadowColor"));
}

void LabelDisplayComponent::measure() { setMeasuredSize(mText->preferredWidth(), mText->preferredHeight()); }

void LabelDisplayComponent::updateDisplayList(double width, double height) {
    // Text wider than the room is cut to the room, and a negative width counts as 0.
    const double textWidth = std::max(0.0, std::min(width, mText->preferredWidth())),
                 line = mText->preferredHeight();
    // Adding 0.5 before floor rounds to whole pixels: width 101 with text 40 wide gives 30.5, so x
    // is 31.
    const double x = std::floor((width - textWidth) / 2 + 0.5), y = std::floor((height - line) / 2 + 0.5);
    mText->setLayoutBounds({x, y, textWidth, line});
    mShadow->setLayoutBounds({x, y + mShadowYOffset, textWidth, line});
}

}  // namespace ui
