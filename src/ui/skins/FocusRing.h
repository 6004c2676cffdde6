// The ring around a field that is being typed into. It stands a little outside of the field.
#pragma once

#include "stage/DisplayObject.h"

namespace ui {

class FocusRing final : public stage::DisplayObject {
public:
    FocusRing() { setPointerEnabled(false); }

    void show(stage::Size field, stage::Colour colour) {
        constexpr double line = 2, radius = 4;
        base::Stroke stroke;
        stroke.width = line;
        stroke.colour = colour;
        stroke.crisp = true;
        graphics().clear();
        graphics().stroke(stroke);
        graphics().roundRect({-line, -line, field.width + 2 * line, field.height + 1}, {2 * radius, 2 * radius});
    }
    void hide() { graphics().clear(); }
};

}  // namespace ui
