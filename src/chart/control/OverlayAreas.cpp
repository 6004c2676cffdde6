/*
 * Shows the prices of further instruments on a chart and keeps series, indicators and areas in
 * step as overlays are added, edited, removed or loaded. The overlay registry finds an overlay by
 * its instrument, the elements manager holds it as an element of an area, and a series draws its
 * output. An edit that needs a new overlay creates it before the old one is removed, so indicators
 * can change over in between.
 */
#include "chart/control/OverlayAreas.h"

#include <algorithm>

#include "chart/control/ChartCanvas.h"
#include "chart/control/ChartControl.h"
#include "chart/elements/indicators/IndicatorElement.h"
#include "indicators/contracts/IIndicatorInstance.h"

namespace chart {

namespace {

// An area has at most one. Without its overlay it would be drawn on the scale of the chart's own instrument.
void removeOverlaySeries(ChartArea& area) {
    if (!area.series()) return;
    auto& series = *area.series();
    const auto found = std::ranges::find(series, true, &ChartSeries::isOverlay);
    if (found != series.end()) series.remove(**found);
}

}  // namespace

OverlayRef OverlayAreas::createOverlay(PriceOverlaySettings settings, ChartArea* area) {
    if (!settings.instrument || !mControl.getCollectionManager() || !mControl.period() || !mControl.getHistory())
        return nullptr;
    if (!area)
        area = settings.showInPriceArea ? mControl.getPriceArea() : &mControl.addArea(ChartAreaType::Overlay, true);
    const auto overlay = mControl.overlayRegistry().create(std::move(settings), *area);
    mControl.elementsManager().addElement(*area, overlay);
    // Comes after addElement, because it looks for the overlay among the area's elements. It does
    // nothing in the price area.
    attachSeries(*area);
    return overlay;
}

void OverlayAreas::createForSeries(ChartSeries& series) {
    auto& area = *mControl.getPriceArea();
    const auto overlay = mControl.overlayRegistry().createLoaded(series.history,
                                                                 {.instrument = series.history->getInstrument(),
                                                                  .showInPriceArea = true,
                                                                  .historyType = series.history->info(),
                                                                  .marketSide = series.history->getPriceType()},
                                                                 area);
    // Tells onOverlayRemoved that a series in the price area has to go together with this overlay.
    overlay->setHasSeries(true);
    // From here on the series draws bars that are indexed like the main history instead of the
    // overlay's own.
    series.history = overlay->createPriceAreaOutput();
    mControl.elementsManager().addElement(area, overlay);
}

std::shared_ptr<ChartSeries> OverlayAreas::createSeries(const prices::HistoryRef& output) const {
    for (const auto& overlay : mControl.overlayRegistry().overlays()) {
        // Outputs are compared by identity, so a history with equal prices that is not the
        // overlay's own output gives no match.
        if (overlay->createPriceAreaOutput() == output)
            return PriceChartSeriesFactory::createOverlaySeries(overlay->look(), output, mControl.getChartMode());
    }
    return nullptr;
}

void OverlayAreas::attachSeries(ChartArea& area) {
    if (area.areaType() != ChartAreaType::Overlay || area.overlayElements().empty()) return;
    // During an edit the old overlay is still in the area when its replacement is attached, so the
    // last one counts.
    const auto overlay = area.overlayElements().back();
    mControl.attachSeries(area, overlay->createPriceAreaOutput(), true);
    area.setAreaName(overlay->settings().instrument->getName());
    area.fitVertically();
}

OverlayRef OverlayAreas::editPriceOverlay(OverlayRef overlay, PriceOverlaySettings settings) {
    auto* area = overlay->chartArea();
    if (!area || !settings.instrument) return nullptr;
    // Copied because setSettings below replaces the settings, and recreateOn still needs the old
    // instrument.
    const auto oldInstrument = overlay->settings().instrument;
    const bool keepsPlace = settings.showInPriceArea == overlay->settings().showInPriceArea;
    auto edited = overlay;
    // With the same instrument and place the element itself is kept. Another instrument in the
    // same place gets a new overlay in this area; a changed place passes no area, so createOverlay
    // chooses one from the settings.
    if (keepsPlace && settings.instrument->getName() == oldInstrument->getName()) {
        overlay->setSettings(std::move(settings));
        attachSeries(*area);
    } else {
        edited = createOverlay(std::move(settings), keepsPlace ? area : nullptr);
        // Nothing has been removed yet, so a failed creation leaves the old overlay as it was.
        if (!edited) return nullptr;
    }
    // The indicators change over while both overlays exist; the removal below is then told to keep
    // indicators.
    mControl.indicatorPlacer().recreateOn(*oldInstrument, *edited->settings().instrument);
    if (edited != overlay) {
        mControl.elementsManager().removeElement(*area, overlay, true);
        // The area is cleared only if the overlay has moved elsewhere; otherwise the replacement
        // already lives in it.
        onOverlayRemoved(overlay, true, !keepsPlace);
        // Clearing the area may have detached it from the control.
        if (area->chartCtrl()) mControl.elementsManager().rebindElements(*area);
    }
    mControl.rebindAreas();
    return edited;
}

void OverlayAreas::onOverlayRemoved(const OverlayRef& overlay, bool keepIndicators, bool clearArea) {
    if (overlay->hasSeries()) removeOverlaySeries(*mControl.getPriceArea());
    mControl.overlayRegistry().destroy(overlay, !keepIndicators);
    auto* area = overlay->chartArea();
    // The rest concerns only an overlay's own area that has just lost its last overlay.
    if (!area || area->areaType() != ChartAreaType::Overlay || !area->overlayElements().empty()) return;
    area->getCanvas().setCanShowHistory(false);
    // Indicators that remain keep the area in use, though it no longer shows a history.
    if (clearArea && area->indicatorElements().empty()) mControl.elementsManager().removeAllElements(*area, false);
}

// Null also for another instrument, which sends the callers on to the overlays. The main history
// thus wins over an overlay of the same name.
prices::HistoryRef OverlayAreas::mainHistoryOf(std::string_view instrument) const {
    const auto history = mControl.getHistory();
    return history && history->getInstrument()->getName() == instrument ? history : nullptr;
}

prices::HistoryRef OverlayAreas::alignedPrices(std::string_view instrument) const {
    if (auto history = mainHistoryOf(instrument)) return history;
    const auto overlay = mControl.overlayRegistry().getOverlay(instrument);
    return overlay ? overlay->createPriceAreaOutput() : nullptr;
}

prices::HistoryRef OverlayAreas::sourcePrices(std::string_view instrument) const {
    if (auto history = mainHistoryOf(instrument)) return history;
    const auto overlay = mControl.overlayRegistry().getOverlay(instrument);
    return overlay ? overlay->outputRootHistory() : nullptr;
}

void OverlayAreas::onOverlayHistoryChanged(const PriceOverlayElement& overlay, prices::HistoryEvent event) {
    using enum prices::HistoryEvent;
    if (event == UPDATED) mControl.updateHistory();
    if (event != LOADED && event != RELOADED) return;

    // Compared by name, since indicators use the overlay's own bars and areas its aligned output,
    // which are different history objects.
    const auto isOfOverlay = [&](const prices::HistoryRef& history) {
        return history && history->getInstrument()->getName() == overlay.settings().instrument->getName();
    };
    // Recalculated before the areas are fitted, so the fit uses the new values.
    for (const auto& element : mControl.elementsManager().getIndicatorElements()) {
        if (isOfOverlay(element->instance()->source())) element->instance()->recalc();
    }
    for (auto* area : mControl.getAreas()) {
        // A first load fits the area even without auto scale; a reload respects a scale that was
        // set by hand.
        if (isOfOverlay(area->history()) && (event == LOADED || area->isAutoscaleVertically()))
            area->fitVertically();
    }
    mControl.updateLabel();
    // Listeners get the same event as for the main history, with nothing in it that names the
    // overlay.
    mControl.dispatch(ChartHistoryEvent(ChartHistoryEvent::LOADED));
}

}  // namespace chart
