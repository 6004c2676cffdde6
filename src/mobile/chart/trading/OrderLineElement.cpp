/*
 * Draws one horizontal line on a chart and reports the rate at which a drag leaves it. The first
 * step of a drag stores the old rate, and that stored value is also what marks the line as moving.
 * A release dispatches the rate then in the settings and clears the mark; a cancel puts the stored
 * rate back. For drawing, start() and end() supply the dates that convertToScreen() and the marks
 * in render() are built on.
 */
#include "mobile/chart/trading/OrderLineElement.h"

#include <algorithm>
#include <utility>

#include "chart/elements/ElementGeometry.h"
#include "chart/elements/IElementChart.h"
#include "chart/elements/manager/ChartElementsManager.h"
#include "mobile/chart/trading/OrderLineEvent.h"
#include "prices/history/IHistory.h"
#include "stage/Component.h"

namespace mobile {

std::shared_ptr<chart::IChartElementSettings> OrderLineElement::createSettings() const {
    return std::make_shared<OrderLineSettings>();
}

void OrderLineElement::setSettings(std::shared_ptr<chart::IChartElementSettings> settings) {
    // orderSettings() casts without a check, so settings of another type must not get past this
    // call.
    HLine::setSettings(chart::requireSettings<OrderLineSettings>(settings));
}

// A stop and a limit can be so close together that a finger touches both.
std::optional<double> OrderLineElement::distanceTo(double x, double y) const {
    const auto closest = getClosestPoint({x, y});
    return closest ? std::optional(chart::pointDistance({x, y}, *closest)) : std::nullopt;
}

void OrderLineElement::move(int bars, double price, chart::ElementPart part) {
    // Has to run before HLine::move(), and only on the first step: a later step would store a rate
    // from the middle of the drag, and a cancel would return there.
    if (!isMoving()) mRateBeforeMove = orderSettings().rate;
    HLine::move(bars, price, part);
}

void OrderLineElement::stopMove(double x, double y) {
    // A handler of the event may give up the last reference to this line, but mRateBeforeMove is
    // still reset after the dispatch.
    const auto keepAlive = shared_from_this();
    HLine::stopMove(x, y);
    if (isMoving() && area()) {
        const auto& line = orderSettings();
        area()->elementChart().controlComponent().dispatch(OrderLineEvent(line.lineId, line.lineStyle, line.rate));
    }
    mRateBeforeMove.reset();
}

void OrderLineElement::cancelMove() {
    if (!isMoving()) return;
    orderSettings().rate = *std::exchange(mRateBeforeMove, std::nullopt);
    if (!area()) return;
    if (selected()) area()->elementChart().elementsManager().unSelectAll();
    area()->invalidate();
}

chart::ChartPoint OrderLineElement::start() const {
    const auto history = area() ? area()->history() : nullptr;
    if (!history || history->getLength() == 0) return HLine::start();
    // An order older than the loaded history starts at the first bar, a younger one at its
    // creation time.
    return {std::max(history->getDate(0), orderSettings().creationDate), orderSettings().rate};
}

chart::ChartPoint OrderLineElement::end() const {
    const auto history = area() ? area()->history() : nullptr;
    if (!history || history->getLength() == 0) return HLine::start();
    const auto last = history->getDate(history->getLength() - 1);
    return {std::min(last, orderSettings().removeDate.value_or(last)), orderSettings().rate};
}

// The start is kept inside the area, so that the line stays visible over bars that are older than its order.
OrderLineElement::Segment OrderLineElement::convertToScreen(const chart::IConverter& converter) {
    const double y = chart::roundHalfUp(converter.toScreenY(orderSettings().rate)), right = converter.width();
    // Keeps the start between 0 and the last pixel column. With a width of 300, a start at x 420
    // becomes 299, and the line then runs from 299 to 300.
    const double from = std::max(std::min(chart::roundHalfUp(converter.toScreenX2(start().date)), right - 1), 0.0);
    const double to = orderSettings().removeDate ? std::min(converter.toScreenX2(end().date), right) : right;
    return {{from, y}, {std::max(to, from + 1), y}};
}

void OrderLineElement::render(const chart::IConverter& converter) {
    HLine::render(converter);
    drawMark(start(), converter);
    if (orderSettings().removeDate) drawMark(end(), converter);
}

void OrderLineElement::drawMark(chart::ChartPoint point, const chart::IConverter& converter) {
    constexpr double radius = 3;
    const auto centre = chart::logicalToScreen(point.date, point.rate, converter);
    // The mark is not clamped as the segment is: once its true position leaves the plot, it is
    // left out while the line remains.
    if (!chart::plotRect(converter).contains(centre)) return;
    auto& graphics = mShape->graphics();
    graphics.stroke({.width = chart::drawableWidth(mSettings->width), .colour = mSettings->color});
    graphics.fill(mSettings->color);
    graphics.circle(centre, radius);
    graphics.endFill();
}

}  // namespace mobile
