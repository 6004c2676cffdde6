/*
 * Owns the overlays of a chart and sees to their histories, their axis and their extension
 * backwards in time. A new overlay requests its history at once; if that is empty it counts as
 * loading until `onStatusChanged` reports it, and only then can it get the axis. Extension runs
 * for one overlay at a time: `extendHistory` picks a candidate and starts a timer,
 * `startExtension` makes the request, and the status event ends it. Removing an overlay or
 * changing the period cancels a waiting extension.
 */
#include "chart/control/PriceOverlayRegistry.h"

#include <algorithm>
#include <ranges>
#include <utility>

#include "chart/control/ChartControl.h"
#include "chart/elements/indicators/IndicatorElement.h"
#include "indicators/contracts/IIndicatorInstance.h"
#include "stage/Stage.h"

namespace chart {

void PriceOverlayRegistry::finalize() {
    // `remove` erases from `mOverlays`, so the loop needs a copy. The history registry goes last,
    // because `destroy` still releases histories to it.
    const auto overlays = mOverlays;
    for (const auto& overlay : overlays | std::views::reverse) remove(overlay);
    mHistoryRegistry.reset();
}

OverlayRef PriceOverlayRegistry::create(PriceOverlaySettings settings, ChartArea& area) {
    if (!mHistoryRegistry) mHistoryRegistry.emplace(mControl.getCollectionManager());
    // Done before the new overlay joins the list, so a change of period reloads just the older
    // ones and the new one is loaded once, below.
    setOverlayPeriod(mControl.period().value());
    const auto overlay = std::make_shared<PriceOverlayElement>(std::move(settings), area);
    loadHistory(*overlay);
    mOverlays.push_back(overlay);
    showOverlayRule(*overlay);
    return overlay;
}

OverlayRef PriceOverlayRegistry::createLoaded(prices::HistoryRef history, PriceOverlaySettings settings,
                                              ChartArea& area) {
    // The history is supplied, so the history registry is neither needed nor created here.
    const auto overlay = mOverlays.emplace_back(std::make_shared<PriceOverlayElement>(std::move(settings), area));
    overlay->setHistory(std::move(history));
    overlay->setHistoryLoading(false);
    showOverlayRule(*overlay);
    return overlay;
}

void PriceOverlayRegistry::loadHistory(PriceOverlayElement& overlay) {
    const auto& settings = overlay.settings();
    // Needs an existing history registry; both callers make sure of it.
    overlay.setHistory(mHistoryRegistry->requestHistory(*this, settings.instrument, settings.marketSide));
    // A history that already has bars is ready at once. An empty one waits for the `LOADED` event.
    overlay.setHistoryLoading(overlay.history()->getLength() == 0);
}

void PriceOverlayRegistry::showOverlayRule(PriceOverlayElement& overlay) {
    if (mControl.isFinalized()) return;  // the stage, which measures its tags, may be gone
    if (overlay.settings().showInPriceArea && !overlay.isHistoryLoading() && overlay.chartArea())
        overlay.chartArea()->overlayRules().createOverlayRule(overlay);
}

void PriceOverlayRegistry::destroy(const OverlayRef& overlay, bool removeIndicators) {
    // A second call for the same overlay ends here, so the history is released only once.
    if (std::erase(mOverlays, overlay) == 0) return;
    if (overlay == mExtendingElement) cancelExtension();
    if (mHistoryRegistry) mHistoryRegistry->releaseHistory(*overlay->history(), *this);
    if (auto* area = overlay->chartArea(); area && overlay->settings().showInPriceArea) {
        area->overlayRules().removeOverlayRule();
        // The axis passes to the first remaining overlay that is loaded and shown in the price
        // area. For later ones `createOverlayRule` finds the rule already set.
        for (const auto& remaining : mOverlays) showOverlayRule(*remaining);
        area->invalidate();
    }
    const auto& instrument = *overlay->settings().instrument;
    if (mControl.overlayAreas().sourcePrices(instrument.getName())) return;  // it is still on the chart
    if (removeIndicators) removeIndicatorsOf(instrument);
    mControl.destroyVolume(instrument.getName());
}

void PriceOverlayRegistry::removeIndicatorsOf(const prices::Instrument& instrument) {
    auto& manager = mControl.elementsManager();
    for (const auto& element : manager.getIndicatorElements()) {
        if (element->instance()->source()->getInstrument()->getName() == instrument.getName())
            manager.removeIndicatorTree(element);
    }
}

// Each pass removes the overlay that it found, so the loop ends when the instrument has none left.
void PriceOverlayRegistry::removeOverlays(const prices::Instrument& instrument) {
    while (const auto overlay = getOverlay(instrument.getName())) remove(overlay);
}

void PriceOverlayRegistry::remove(const OverlayRef& overlay) {
    if (auto* area = overlay->chartArea()) mControl.elementsManager().removeElement(*area, overlay);
    destroy(overlay);  // the control has usually done it, at the notice of the removal
}

OverlayRef PriceOverlayRegistry::getOverlay(std::string_view instrument) const {
    const auto found = std::ranges::find_if(
        mOverlays, [&](const auto& overlay) { return overlay->settings().instrument->getName() == instrument; });
    return found == mOverlays.end() ? nullptr : *found;
}

void PriceOverlayRegistry::setOverlayPeriod(const prices::ServerSupportedPeriod& period) {
    // An overlay that was created with its history has not needed the registry until now.
    if (!mHistoryRegistry && !mOverlays.empty()) mHistoryRegistry.emplace(mControl.getCollectionManager());
    if (!mHistoryRegistry || mHistoryRegistry->period() == period) return;
    // The waiting extension was chosen for a history that is about to be replaced.
    cancelExtension();
    mHistoryRegistry->setPeriod(period);
    // Iterates over a copy, so the loop stays valid if the list changes during a load.
    for (const auto& overlay : std::vector(mOverlays)) loadHistory(*overlay);
}

void PriceOverlayRegistry::updateHistory() {
    if (mHistoryRegistry) mHistoryRegistry->update();
}

void PriceOverlayRegistry::onStatusChanged(prices::HistoryEvent event, const prices::HistoryRef& history,
                                           std::string_view) {
    // Holds the control, and with it the reference used below, until the loop is done, even if a
    // callback drops another owner.
    const auto keepAlive = mControl.weak_from_this().lock();
    for (const auto& overlay : std::vector(mOverlays)) {
        if (overlay->history() != history) continue;
        if (event == prices::HistoryEvent::LOADED && overlay->isHistoryLoading()) {
            overlay->setHistoryLoading(false);
            showOverlayRule(*overlay);
        }
        // After a failure the extension is tried again, and counts as one that brought nothing.
        if (event == prices::HistoryEvent::LOADED || event == prices::HistoryEvent::ERROR)
            overlay->setHistoryExtending(false);
        mControl.overlayAreas().onOverlayHistoryChanged(*overlay, event);
    }
}

bool PriceOverlayRegistry::canExtend(const PriceOverlayElement& overlay) const {
    // A limit of 0 means no limit. With a limit of 3, a count of 2 passes and a count of 3 does
    // not.
    const auto isBelow = [](int count, int limit) { return limit == 0 || count < limit; };
    return !overlay.isHistoryLoading() && !overlay.isHistoryExtending() &&
           isBelow(overlay.history()->getLength(), mMaxHistorySize) &&
           isBelow(overlay.emptyResponseCount(), mMaxLoadAttempts) &&
           isBelow(overlay.incompleteExtendRequests(), mMaxLoadAttempts) && overlay.isExtendRequired();
}

void PriceOverlayRegistry::extendHistory() {
    // A set `mExtendingElement` means that a timer is already waiting, so repeated calls do not
    // start another.
    if (mExtendingElement || !mControl.getCollectionManager() || !mControl.stage()) return;
    const auto found = std::ranges::find_if(mOverlays, [&](const auto& overlay) { return canExtend(*overlay); });
    if (found == mOverlays.end()) return;
    mExtendingElement = *found;
    mExtendTimer = mControl.stage()->loop().after(EXTEND_DELAY, [this] { startExtension(); });
}

void PriceOverlayRegistry::startExtension() {
    // Cleared first, or the retry below would take the extension as still waiting and return at
    // once.
    const auto overlay = std::exchange(mExtendingElement, nullptr);
    const auto manager = mControl.getCollectionManager();
    // While the manager is busy the choice is made anew, after another delay, and may fall on a
    // different overlay.
    if (manager->isLoading()) return extendHistory();
    overlay->setHistoryExtending(true);
    // A refused request is ended at once. It counts as an empty response, so refusals also use up
    // the permitted attempts.
    if (!manager->extentHistory(*overlay->history())) overlay->setHistoryExtending(false);
}

void PriceOverlayRegistry::cancelExtension() {
    // Timer and element go together: the timer's callback relies on the element being set.
    mExtendTimer.end();
    mExtendingElement.reset();
}

}  // namespace chart
