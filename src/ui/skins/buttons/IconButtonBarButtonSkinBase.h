// A rounded look for the buttons of an icon bar, in the style "chromeColor": solid while pressed or selected,
// otherwise lighter towards the top. The application's own bars are flat; a "buttonStyle" can choose this skin.
#pragma once

#include "stage/skins/PlainSkins.h"

namespace ui {

class IconButtonBarButtonSkinBase : public stage::PlainButtonSkin {
protected:
    void commitState() override;  // does not fade when disabled
    void measure() override;
    void layoutParts(double width, double height) override;
    void drawBackground(double width, double height) override;
    bool isPressedState() const override;
};

}  // namespace ui
