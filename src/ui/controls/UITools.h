// Sizes that depend on the screen.
#pragma once

#include "stage/Stage.h"

#include "stage/styles/ByDevice.h"

namespace ui {

struct UITools {
    // In the window's own pixels, for what the device draws itself: web pages.
    static double unscaledSize(const stage::Stage& stage, double size) { return size * stage.densityScale(); }
};

struct UIConstants {
    static double sectionGap() { return stage::byDensity(14, 28, 28); }
};

}  // namespace ui
