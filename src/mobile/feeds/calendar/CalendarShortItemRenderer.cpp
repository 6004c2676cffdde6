#include "mobile/feeds/calendar/CalendarShortItemRenderer.h"

namespace mobile {

void CalendarShortItemRenderer::createChildren() {
    CalendarItemRenderer::createChildren();
    setShowArrow(false);
}

void CalendarShortItemRenderer::renderBackground(double width, double height) {
    const double border = getStyle("borderWidth").number();
    graphics().clear();
    fillBand(selected() ? "selectionColor" : "backgroundColorShort", {0, 0, width, height});
    fillBand("borderShadowColor", {0, 0, width, border});
    fillBand("borderColor", {0, border, width, border});
}

}  // namespace mobile
