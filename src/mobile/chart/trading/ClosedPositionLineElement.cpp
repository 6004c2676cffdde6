/*
 * Draws the segment through GeneralLine and adds an arrow at either end, placed by the high or low
 * of the bar there. Being added to an area starts a subscription to history updates and loads the
 * images; being removed ends the subscription. An update redraws the element if it may have moved
 * an arrow.
 */
#include "mobile/chart/trading/ClosedPositionLineElement.h"

#include "chart/control/ChartArea.h"
#include "chart/control/ChartCanvas.h"
#include "chart/elements/ElementGeometry.h"
#include "chart/host/ChartHistoryEvent.h"
#include "chart/host/StylableElement.h"
#include "mobile/chart/tags/ColorSchemeTools.h"
#include "mobile/chart/trading/ClosedPositionLineSettings.h"
#include "prices/history/IHistoryBar.h"
#include "stage/TextLines.h"

namespace mobile {
namespace {

std::optional<stage::StyleImage> tradeArrowImage(std::string_view name) {
    chart::StylableElement icons;
    icons.setStyleName(".chartCustomizationIcons");
    const auto style = icons.getStyle(ColorSchemeTools::getStyleNameInScheme(name));
    // A scheme without this image gives an empty optional, and render then draws the segment
    // without arrows.
    return style.image() ? std::optional(*style.image()) : std::nullopt;
}

}  // namespace

std::shared_ptr<chart::IChartElementSettings> ClosedPositionLineElement::createSettings() const {
    return std::make_shared<ClosedPositionLineSettings>();
}

void ClosedPositionLineElement::setSettings(std::shared_ptr<chart::IChartElementSettings> settings) {
    GeneralLine::setSettings(chart::requireSettings<ClosedPositionLineSettings>(settings));
}

void ClosedPositionLineElement::beforeAdd(chart::IElementArea& area) {
    GeneralLine::beforeAdd(area);
    mTicks = static_cast<chart::ChartArea&>(area).getCanvas().subscribe(chart::ChartHistoryEvent::UPDATE,
                                                                        [this](base::Event&) { onTick(); });
    // Images from an earlier addition are kept.
    if (mArrowUp || mArrowDown) return;
    mArrowUp = tradeArrowImage("iconArrowUp");
    mArrowDown = tradeArrowImage("iconArrowDown");
}

void ClosedPositionLineElement::beforeRemove(chart::IElementArea& area) {
    // The callback captures this, so it is ended as the element leaves the area.
    mTicks.end();
    GeneralLine::beforeRemove(area);
}

// The arrows lie at the high and the low of their bars, which a tick can change if it is the newest one.
void ClosedPositionLineElement::onTick() {
    const auto& history = elementHistory();
    const int last = history ? history->getLength() - 1 : -1;
    // With 500 bars, the trade must end at or after the date of bar 499. The end date is enough to
    // test, since a trade opened on the newest bar cannot close before it. A missing or empty
    // history gives -1 and no redraw.
    if (last >= 0 && lineSettings().endDate >= history->getDate(last)) draw();
}

void ClosedPositionLineElement::render(const chart::IConverter& converter) {
    GeneralLine::render(converter);
    if (!mArrowUp || !mArrowDown) return;
    const auto& trade = static_cast<const ClosedPositionLineSettings&>(lineSettings());
    // A buy has the up arrow at its start and the down arrow at its end; a sell has them the other
    // way round.
    drawArrow(trade.startDate, trade.isBuy, converter);
    drawArrow(trade.endDate, !trade.isBuy, converter);
}

void ClosedPositionLineElement::drawArrow(base::CivilTime date, bool isUp, const chart::IConverter& converter) {
    const auto* bars = dynamic_cast<const prices::IHistoryBar*>(elementHistory().get());
    const int index = converter.getXIndex(date);
    // A history without bar prices, or a date without a bar, gives no height for the arrow.
    if (!bars || !bars->hasData(index)) return;

    const auto& name = (isUp ? mArrowUp : mArrowDown)->name;
    const auto size = stage::textMeasurer().image(name);
    if (!size) return;
    const double edge = chart::roundHalfUp(converter.toScreenY(isUp ? bars->getLow(index) : bars->getHigh(index)));
    // The box is centred on the bar. An up arrow hangs from the low; a down arrow stands on the
    // high, so with the high at y = 200 and a height of 16 its top is at 184.
    const base::Rect box{chart::roundHalfUp(converter.toScreenX(index) - size->width / 2),
                         isUp ? edge : edge - size->height, size->width, size->height};
    if (box.intersects(chart::plotRect(converter))) mShape->graphics().image({{name}, box});
}

}  // namespace mobile
