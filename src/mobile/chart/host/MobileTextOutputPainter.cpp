/*
 * Gives indicator texts the font of the chart's tags, and draws an icon behind those of the
 * economic calendar. Text colours and icon measures for the calendar come from one style, while
 * other indicators keep the colour they are passed. Icons go to the output layer's graphics, which
 * are emptied at the start of each paint.
 */
#include "mobile/chart/host/MobileTextOutputPainter.h"

#include <cmath>

#include "base/ports/TextMeasurer.h"
#include "indicators/contracts/IEconomicCalendarIndicatorInstance.h"
#include "indicators/contracts/IIndicatorInstance.h"
#include "indicators/outputs/IIndicatorTextOutput.h"
#include "mobile/chart/tags/HorzLineTagFactory.h"
#include "stage/TextLines.h"

namespace mobile {

namespace {

bool isCalendarIndicator(const indicators::IIndicatorInstance& instance) {
    return dynamic_cast<const indicators::IEconomicCalendarIndicatorInstance*>(&instance) != nullptr;
}

}  // namespace

void MobileTextOutputPainter::beginPaint() {
    TextOutputPainter::beginPaint();
    // Each calendar text adds an image to this layer, so without clearing, the icons of earlier
    // paints would remain.
    outputLayer()->graphics().clear();
}

void MobileTextOutputPainter::updateLabelFont(stage::TextField& label, const Instance& instance, const Output&,
                                              base::Colour colour, bool bold) {
    const auto calendarColour = mCalendarStyle.getStyle("color");
    label.setDefaultFormat({.family = std::string(HorzLineTagFactory::fontName),
                            .size = HorzLineTagFactory::fontSize(),
                            .colour = isCalendarIndicator(instance) ? calendarColour.colour() : colour,
                            .weight = bold ? 700 : 400});
}

void MobileTextOutputPainter::renderTextField(const Output& output, const Instance& instance,
                                              const chart::IConverter& converter, int period,
                                              stage::TextField& label) {
    if (!isCalendarIndicator(instance)) return;
    const bool aboveBar = output.getID() == "P";
    const auto icon = mCalendarStyle.getStyle(aboveBar ? "iconTop" : "iconBottom");
    // Without an image in the style, or without a known size for it, the label stays where it is.
    const auto size = icon.image() ? stage::textMeasurer().image(icon.image()->name) : std::nullopt;
    if (!size) return;

    // The icon is centred on the period and stands on the price or hangs from it. With a 20 by 24
    // icon, x 100 and y 200, left is 90, and top is 176 above the bar or 200 below it.
    const double left = std::round(converter.toScreenX(period) - size->width / 2);
    const double top =
        std::round(converter.toScreenY(output.getPeriodPrice(period)) - (aboveBar ? size->height : 0));
    outputLayer()->graphics().image({{icon.image()->name}, {left, top, size->width, size->height}});
    label.setPosition(
        {label.x(), top + mCalendarStyle.getStyle(aboveBar ? "paddingBottom" : "paddingTop").number()});
}

}  // namespace mobile
