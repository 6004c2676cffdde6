// An icon that tells whether the button is chosen, and its label beside it. All of it can be touched.
#pragma once

#include "stage/skins/PlainSkins.h"

namespace ui {

class RadioButtonSkin : public stage::PlainButtonSkin {
protected:
    void createChildren() override;
    void commitState() override;
    void measure() override;
    void layoutParts(double width, double height) override;
    void drawBackground(double width, double height) override;

private:
    stage::StyleValue mNormalIcon, mSelectedIcon;
};

}  // namespace ui
