// The grid of colours that a colour picker opens. It dispatches "change" when one is tapped.
#pragma once

#include <vector>

#include "stage/controls/Callout.h"

namespace ui {

class PopupColorList final : public stage::Callout {
public:
    PopupColorList(const std::vector<stage::Colour>& colors, int columnCount, stage::Colour selected);

    stage::Colour selectedColor() const { return mSelectedColor; }

private:
    stage::Colour mSelectedColor;
};

}  // namespace ui
