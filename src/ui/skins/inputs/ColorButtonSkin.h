// A swatch of the button's colour, with a frame that is bright when it is chosen or pressed.
#pragma once

#include "stage/Skin.h"

namespace ui {

class ColorButtonSkin : public stage::Skin {
protected:
    void measure() override;
    void drawBackground(double width, double height) override;
};

}  // namespace ui
