/*
 * Sizes a trading dialog for phones, and paints its border and a shadow built from single lines.
 * Both overrides run the base class first and then add to its result.
 */
#include "ui/skins/views/TradingDialogSkin.h"

#include <algorithm>

#include "config/ApplicationConfig.h"
#include "stage/Stage.h"

namespace ui {

namespace {

// One line is drawn for each value, so the length of this list is also the width of the shadow:
// eight.
constexpr double shadowAlphas[] = {0.32, 0.3, 0.27, 0.25, 0.2, 0.15, 0.1, 0.05};  // the innermost line first

}  // namespace

void TradingDialogSkin::measure() {
    PlainContainerSkin::measure();
    // In the other cases the size measured by the base class stands.
    if (!config::ApplicationConfig::usePhoneLayout() || config::ApplicationConfig::stylesDPI() == 160) return;
    constexpr double margin = 33;  // to the edges of the screen
    // The shorter side keeps the width the same when the screen turns: 480 by 800 gives 480 - 66 =
    // 414.
    setMeasuredSize(std::min(stage()->width(), stage()->height()) - 2 * margin, measuredHeight());
}

void TradingDialogSkin::drawBackground(double width, double height) {
    PlainContainerSkin::drawBackground(width, height);
    auto& canvas = graphics();
    const double border = getStyle("borderWidth").number(2);
    canvas.stroke({.width = border,
                   .colour = getStyle("borderColor").colour(),
                   .alpha = 1,
                   .crisp = true,
                   .caps = {},
                   .gradient = {}});
    // A stroke is centred on its path, so the path is moved in by half its width to keep the
    // border inside.
    canvas.rect({border / 2, border / 2, width - border, height - border});
    if (border < 2) return;
    double out = 0;
    for (const double alpha : shadowAlphas) {
        canvas.stroke({.width = 1, .colour = 0, .alpha = alpha, .crisp = true, .caps = {}, .gradient = {}});
        // The line runs down the right side and back along the bottom, moved out by one more each
        // time. The fourth has out = 3 and alpha 0.25.
        canvas.moveTo({width + out, out});
        canvas.lineTo({width + out, height + out});
        canvas.lineTo({out, height + out});
        ++out;
    }
}

}  // namespace ui
