/*
 * Keeps the text apart from the part that draws it, so a label set before the part exists still
 * appears.
 */
#include "ui/controls/BadgeControl.h"

#include "stage/Skin.h"

namespace ui {

void BadgeControl::setLabel(std::string label) {
    mText = std::move(label);
    if (!mLabelDisplay) return;
    mLabelDisplay->setText(mText);
    skin()->invalidateDisplay();
}

void BadgeControl::partAdded(const stage::SkinPartBase& part) {
    SkinnableComponent::partAdded(part);
    if (part == mLabelDisplay) mLabelDisplay->setText(mText);
}

}  // namespace ui
