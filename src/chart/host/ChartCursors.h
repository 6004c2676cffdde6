// The chart's pointer cursors, from the style declaration ".chartsCursor".
#pragma once

#include "chart/host/StylableElement.h"

namespace chart {

using Cursor = std::string;  // the resource name of an image; empty for no cursor

class ChartCursors final : public StylableElement {
public:
    ChartCursors() { setStyleName(".chartsCursor"); }

    // "cursorHand", "cursorRuler", "cursorEraser", "cursorMove", "cursorResize", "cursorVertScale" or
    // "cursorHorzScale"
    Cursor getCursorClass(std::string_view name) const {
        const auto value = getStyle(name);
        return value.image() ? value.image()->name : Cursor();
    }
};

}  // namespace chart
