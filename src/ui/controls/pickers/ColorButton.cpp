#include "ui/controls/pickers/ColorButton.h"

#include "stage/Events.h"
#include "stage/Skin.h"

namespace ui {

void ColorButton::setColor(stage::Colour color) {
    if (mColor == color) return;
    mColor = color;
    if (skin()) skin()->invalidateDisplay();
    dispatch(base::Event(stage::valueCommit));
}

}  // namespace ui
