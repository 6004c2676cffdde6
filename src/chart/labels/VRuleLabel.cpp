/*
 * Widens the side gaps of a price label and paints its background, an image or a white rounded
 * box, only after something has invalidated it.
 */
#include "chart/labels/VRuleLabel.h"

#include <utility>

namespace chart {

VRuleLabel::VRuleLabel(const base::TextFormat& format, base::Colour textColor, base::Colour bgColor,
                       bool drawInVector)
    : RuleLabel(format, textColor, bgColor, drawInVector) {
    mGaps.left = 10;
    mGaps.right = 14;
    // The base constructor placed the text by its own left gap, so it has to move to the new one.
    mTextLabel->setX(mGaps.left);
    setStyleName(".chartsVertRuleLabel");
}

void VRuleLabel::reloadStyles() {
    mBackgroundImage = imageFromStyle("skin");
    mInvalidBackground = true;
}

void VRuleLabel::draw() {
    if (!std::exchange(mInvalidBackground, false)) return;
    const base::Rect box{0, 0, static_cast<double>(getWidth()), static_cast<double>(getHeight())};
    graphics().clear();
    if (!mDrawInVector) return drawImage(mBackgroundImage, box);
    graphics().fill(0xFFFFFF);
    graphics().roundRect(box, {5, 5});
    graphics().endFill();
}

}  // namespace chart
