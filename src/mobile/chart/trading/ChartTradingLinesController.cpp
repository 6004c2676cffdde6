/*
 * Reconciles the lines a subclass wants with the elements on the price area. A row change that
 * affects lines schedules one refresh, which asks for the wanted list, updates or adds its lines,
 * removes the others and then sets the levels to keep in view. mLines maps a line id to its
 * element, its settings and the line it was created from, and the comparison depends on it. The
 * chart is held weakly, so it is looked up again before use. Initialization enables refreshing and
 * finalization stops it.
 */
#include "mobile/chart/trading/ChartTradingLinesController.h"

#include <set>
#include <utility>

#include "chart/control/ChartControl.h"
#include "config/options/Options.h"
#include "mobile/chart/tags/HorzLineTagFactory.h"
#include "mobile/chart/trading/ClosedPositionLineElement.h"
#include "mobile/chart/trading/ClosedPositionLineSettings.h"
#include "mobile/chart/trading/OrderLineElement.h"
#include "mobile/shell/ViewConfig.h"
#include "model/FXDataModel.h"
#include "model/TradingProperties.h"
#include "model/tables/TableGroup.h"
#include "ui/format/DateViewFormatter.h"

namespace mobile {
namespace {

std::shared_ptr<model::Table> tableOfView(const ViewConfig& view, model::TableType type) {
    const auto& group = *view.tableGroup();
    // Offers come from the data model, the other tables from the group. The shared pointer keeps
    // the table alive as long as the controller.
    auto* table = type == model::TableType::Offers ? group.dataModel().offers() : group.getTable(type);
    return table->shared_from_this();
}

void applyTradingLineStyle(chart::LineSettingsBase& settings, const TradingLine& line) {
    settings.name = line.id;
    // The colour is read when the element is created; updateLine does not read the option again.
    settings.color = config::Options::getUint(line.style.colorOption);
    settings.style = line.style.pattern;
    settings.readOnly = !line.movable;
}

}  // namespace

ChartTradingLinesController::ChartTradingLinesController(const std::shared_ptr<chart::ChartControl>& control,
                                                         ViewConfig& viewConfig)
    : mOrders(tableOfView(viewConfig, model::TableType::Orders)),
      mOpenPositions(tableOfView(viewConfig, model::TableType::OpenPositions)),
      mClosedPositions(tableOfView(viewConfig, model::TableType::ClosedPositions)),
      mSummary(tableOfView(viewConfig, model::TableType::Summary)),
      mOffers(tableOfView(viewConfig, model::TableType::Offers)),
      mControl(control),
      mViewConfig(viewConfig) {}

void ChartTradingLinesController::initialize() {
    mActive = true;
    refresh();
}

void ChartTradingLinesController::finalize() {
    // A refresh that is still pending when this runs sees the flag and draws nothing.
    mActive = false;
    mWatched.clear();
    for (const auto& [id, drawn] : std::exchange(mLines, {})) removeElement(drawn);
    if (const auto chart = control(); chart && chart->getPriceArea()) chart->getPriceArea()->setLevelsInView({});
}

// ---- following the tables

void ChartTradingLinesController::onRowUpdate(const model::RowRef& row) {
    if (affectsLines(*row)) refreshLater();
}

void ChartTradingLinesController::refreshLater() {
    const auto chart = control();
    // The exchange sets the flag and tests its old value, so ten row updates before the next
    // refresh schedule one call.
    if (!chart || std::exchange(mRefreshPending, true)) return;
    chart->callLater(mLifetime.guard([this] { refresh(); }));
}

void ChartTradingLinesController::refresh() {
    // Reset before the early return below; otherwise a refresh that finds the controller inactive
    // would leave the flag set and block later ones.
    mRefreshPending = false;
    const auto chart = control();
    if (!mActive || !chart || !chart->getPriceArea() || !mViewConfig.tableGroup()) return;

    std::set<std::string> wanted;
    for (const auto& line : wantedLines()) {
        // A line with rate 0 is not wanted, so one already drawn is removed below. The rate is
        // tested before the id is recorded, so such a line does not take the id from a later one.
        if (line.rate == 0 || !wanted.insert(line.id).second) continue;
        if (const auto found = mLines.find(line.id); found != mLines.end())
            updateLine(found->second, line);
        else
            addLine(line);
    }
    // The element leaves the chart before its entry is erased, because the entry is what
    // identifies it.
    std::erase_if(mLines, [&](const auto& entry) {
        if (wanted.contains(entry.first)) return false;
        removeElement(entry.second);
        return true;
    });
    showImportantLevels(*chart);
}

// With one pip of room on either side.
void ChartTradingLinesController::showImportantLevels(chart::ChartControl& chart) const {
    const auto& instrument = chart.instrument();
    const auto offer = instrument ? mOffers->findRow("currency", instrument->getName()) : nullptr;
    // Without an offer the margin is 0. With a pip of 0.0001, a level of 1.1000 gives 1.0999 and
    // 1.1001.
    const double pip = offer ? offer->getNumber("pip") : 0;
    std::vector<double> levels;
    for (const double level : importantLevels()) levels.insert(levels.end(), {level - pip, level + pip});
    chart.getPriceArea()->setLevelsInView(std::move(levels));
}

// ---- the elements

void ChartTradingLinesController::addLine(const TradingLine& line) {
    const auto chart = control();
    // Assigning through the id also replaces an existing entry, which updateLine relies on when it
    // recreates a line.
    const auto& drawn = mLines[line.id] = line.closing ? createSegment(line) : createHorzLine(line);
    chart->elementsManager().addElement(*chart->getPriceArea(), drawn.element);
    chart->getPriceArea()->invalidate();
}

void ChartTradingLinesController::updateLine(DrawnLine& drawn, const TradingLine& line) {
    // During a drag the element is given the new rate for later and nothing else changes, so a
    // table update cannot replace the line under the finger.
    if (auto* dragged = dynamic_cast<OrderLineElement*>(drawn.element.get()); dragged && dragged->isMoving())
        return dragged->setRateAfterCancel(line.rate);
    // A closed position's segment stays as first drawn while its line is wanted.
    if (drawn.line.closing || isHeld(line)) return;
    // These properties are fixed when the element is created, and the creation time and movability
    // also choose its class, so a change needs a new element.
    if (drawn.line.style != line.style || drawn.line.created != line.created ||
        drawn.line.movable != line.movable) {
        // Here drawn refers to the map entry that addLine overwrites, so the old element must be
        // removed first.
        removeElement(drawn);
        return addLine(line);
    }
    auto& settings = static_cast<chart::HorzLineSettings&>(*drawn.settings);
    // The current rate is in the settings, while drawn.line keeps the rate from creation. The area
    // is redrawn if the two rates differ.
    if (std::exchange(settings.rate, line.rate) != line.rate) control()->getPriceArea()->invalidate();
}

void ChartTradingLinesController::removeElement(const DrawnLine& drawn) {
    const auto chart = control();
    if (chart && chart->getPriceArea())
        chart->elementsManager().removeElement(*chart->getPriceArea(), drawn.element);
}

// A movable line is an order line even while its creation time is unknown: a plain line would not report a drag.
ChartTradingLinesController::DrawnLine ChartTradingLinesController::createHorzLine(const TradingLine& line) const {
    constexpr base::Colour white = 0xFFFFFF, black = 0;
    const auto settings = std::make_shared<OrderLineSettings>();
    applyTradingLineStyle(*settings, line);
    settings->rate = line.rate;
    settings->width = 2;
    settings->showRuleTag = true;
    // The tag text is white, except on a white line, where it would be unreadable.
    settings->tagTextColor = settings->color == white ? black : white;
    settings->tagFactory = std::make_shared<HorzLineTagFactory>(settings->color);
    settings->creationDate = serverTimeOf(line.created);
    settings->lineId = line.id;
    settings->lineStyle = line.style.id;

    const auto element =
        line.created || line.movable ? std::make_shared<OrderLineElement>() : std::make_shared<chart::HLine>();
    element->setSettings(settings);
    return {line, element, settings};
}

ChartTradingLinesController::DrawnLine ChartTradingLinesController::createSegment(const TradingLine& line) const {
    const auto settings = std::make_shared<ClosedPositionLineSettings>();
    applyTradingLineStyle(*settings, line);
    settings->startDate = serverTimeOf(line.created);
    settings->startRate = line.rate;
    settings->endDate = serverTimeOf(line.closing->time);
    settings->endRate = line.closing->rate;
    settings->isBuy = line.closing->isBuy;

    const auto element = std::make_shared<ClosedPositionLineElement>();
    element->setSettings(settings);
    return {line, element, settings};
}

base::CivilTime ChartTradingLinesController::serverTimeOf(std::optional<base::CivilTime> rowTime) const {
    // A missing time becomes a default CivilTime, so callers need not test for it.
    if (!rowTime) return {};
    const bool isUTC = mViewConfig.tableGroup()->dataModel().properties().isServerTimeUTC();
    return isUTC ? mViewConfig.dateConverter->convertUTCToServer(*rowTime) : *rowTime;
}

}  // namespace mobile
