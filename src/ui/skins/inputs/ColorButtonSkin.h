// A swatch of the button's colour, with a frame that is bright when it is chosen or pressed.
#pragma once

#include "stage/skins/PlainSkins.h"

namespace ui {

class ColorButtonSkin : public stage::Skin {
protected:
    void measure() override;
    void drawBackground(double width, double height) override;
};

// The outlined background under a grid of swatches.
class ColorListSkin : public stage::PlainContainerSkin {
protected:
    void drawBackground(double width, double height) override;
};

}  // namespace ui
