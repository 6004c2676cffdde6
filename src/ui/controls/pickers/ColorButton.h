// A button that is filled with a colour; the chosen one has a bright frame.
#pragma once

#include "stage/controls/ToggleButton.h"

namespace ui {

class ColorButton : public stage::ToggleButton {
public:
    ColorButton() { addStyleType("ColorButton"); }

    stage::Colour color() const { return mColor; }
    void setColor(stage::Colour color);  // dispatches "valueCommit" for a new colour

private:
    stage::Colour mColor = 0;
};

}  // namespace ui
