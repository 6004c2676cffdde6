/*
 * Keeps a chart's main price series in step with a collection manager. Requests leave through
 * load, extend or update; the answers come back as notices to onStatusChanged, which takes over a
 * new history, displays it, follows its growth or records a failure. displaySeries enters the same
 * start and display steps with a ready collection instead of a request. A history that grows at
 * its old end renumbers its bars, so the visible frame is shifted before anything is fitted or
 * redrawn.
 */
#include "chart/control/MainHistory.h"

#include "chart/control/ChartCanvas.h"
#include "chart/control/ChartControl.h"
#include "chart/elements/indicators/IndicatorElement.h"
#include "indicators/contracts/IIndicatorInstance.h"
#include "prices/history/IHistoryBar.h"
#include "prices/history/IHistoryPrice.h"
#include "stage/Stage.h"

namespace chart {

using prices::HistoryEvent;
using prices::PriceType;

void MainHistory::finalize() {
    const auto history = std::exchange(mHistory, nullptr);  // so that the notice of its removal is ignored
    if (const auto manager = std::exchange(mManager, nullptr); manager && history) manager->removeHistory(*history);
    mPrepended.setHistory(nullptr);
    mLoading = mValid = false;
}

// The manager before keeps a plain pointer to this listener for as long as it has the history.
void MainHistory::setManager(std::shared_ptr<prices::CollectionManager> manager) {
    // The removal has to go through the old manager, so it comes before the new one is stored.
    // Setting the same manager again keeps the history.
    if (manager != mManager) remove();
    mManager = std::move(manager);
}

// ---- Requests

void MainHistory::load(prices::InstrumentRef instrument, prices::ServerSupportedPeriod period, PriceType priceType,
                       Date from, Date to, int initialPeriodRange, int depth) {
    // The copy keeps the manager alive through the calls below, even if a notice raised inside
    // them leads to setManager or finalize.
    const auto manager = mManager;
    if (!manager || !instrument) return;
    if (priceType == PriceType::BOTH && period.getUnit() != prices::PeriodUnit::TICK) priceType = PriceType::BID;
    remove();
    // The request is stored before loadHistory is called, because CREATED may arrive inside that
    // call and assign() reads the period.
    mInstrument = instrument;
    mPeriod = period;
    mPriceType = priceType;
    mInitialPeriodRange = initialPeriodRange;
    manager->loadHistory(*this, std::move(instrument), period, priceType, from, to, initialPeriodRange, depth);
}

// Acts only while the manager is loading or when loading this history has failed; a chart at rest
// is left alone.
void MainHistory::cancelLoading() {
    if (!mManager || !mHistory || !(mManager->isLoading() || mManager->isLoadingFailed(*mHistory))) return;
    remove();
    mValid = false;
}

// Leaves mHistory set, so a REMOVED notice for it still passes the filter in onStatusChanged and
// ends the loading state.
void MainHistory::remove() {
    if (const auto manager = mManager; manager && mHistory) manager->removeHistory(*mHistory);
}

void MainHistory::update() {
    if (const auto manager = mManager; manager && !manager->isLoading()) manager->updateAll();
}

// After a failure at 5000 ms the next request is allowed from 7000 ms on. The size is tested
// before the request, so a history of 29999 bars may still grow beyond the maximum.
bool MainHistory::canExtend() const {
    return mManager && mHistory && !mLoading && mEmptyLoadAttempts < MAX_EMPTY_LOAD_ATTEMPTS &&
           mHistory->getLength() < MAX_LOADED_HISTORY_SIZE &&
           (!mExtensionFailedAt || now() - *mExtensionFailedAt >= RETRY_DELAY);
}

void MainHistory::extend() {
    if (const auto manager = mManager; canExtend())
        manager->extentHistory(*mHistory, {}, {}, mControl.settings().defaultHistoryDepth);
}

// Without a stage the time is 0, so a failure noted there shows no waiting time, and extension
// stays blocked, until there is a stage again.
std::chrono::milliseconds MainHistory::now() const {
    return mControl.stage() ? mControl.stage()->now() : std::chrono::milliseconds(0);
}

void MainHistory::setPriceType(PriceType type) {
    const auto ticks = std::dynamic_pointer_cast<prices::IHistoryPrice>(mHistory);
    const auto bars = std::dynamic_pointer_cast<prices::IHistoryBar>(mHistory);
    if (bars && type == PriceType::BOTH) return;  // bars have one side at a time
    mPriceType = type;
    if (!mHistory) return;
    if (ticks) ticks->setPriceType(type);
    if (bars && bars->getPriceType() != type) bars->setPriceType(type);

    mControl.rebuildSeries();
    mControl.indicatorPlacer().recreateAll();
    // Called directly instead of through postload(), since a change of side is no load and must
    // not count as an empty attempt.
    followPrependedBars();
    if (mControl.isAutoScaleVertically()) mControl.fitVertically();
    refresh();
}

void MainHistory::displaySeries(const ChartSeriesCollection& series, bool keepScale) {
    auto& priceArea = *mControl.getPriceArea();
    const auto scale = keepScale ? priceArea.saveScale() : std::nullopt;
    const auto copy = series.clone();
    // For series marked false, true, true the second stays an overlay and the third loses its
    // mark. A lone series loses it too.
    bool mayBeOverlay = copy->length() > 1;  // only the first one so marked stays an overlay
    for (const auto& each : *copy) {
        if (each->isOverlay) each->isOverlay = std::exchange(mayBeOverlay, false);
    }
    // Tested before anything is removed, so a collection without a main history leaves the present
    // one and its elements in place.
    if (!copy->mainHistory()) return;

    mControl.elementsManager().removeAllElements(priceArea, true, true);
    if (mHistory != copy->mainHistory()) remove();
    mHistory = copy->mainHistory();
    mInstrument = mHistory->getInstrument();
    mPrepended.setHistory(mHistory);
    // createForSeries replaces the history of the series by the overlay's output, so this comes
    // before the price area receives the collection.
    for (const auto& each : *copy) {
        if (each->isOverlay) mControl.overlayAreas().createForSeries(*each);
    }
    priceArea.setSeries(copy);
    priceArea.setAreaName(mHistory->getShortName());
    mControl.indicatorPlacer().recreateAll();
    mControl.rebindAreas();
    start();
    display();
    // display() fits the price area anew, because start() has made this a first display; the saved
    // scale can only be put back afterwards.
    if (scale) priceArea.applyScale(*scale);
}

// ---- Notices

void MainHistory::onStatusChanged(HistoryEvent event, const prices::HistoryRef& history, std::string_view message) {
    // A new history is not yet mHistory when it is announced, so CREATED passes for any history,
    // while late notices of a replaced one end here.
    if (event != HistoryEvent::CREATED && history != mHistory) return;
    // Listeners of the events raised below may drop the last other reference to the control, which
    // is still used up to the end of this method.
    const auto keepAlive = mControl.shared_from_this();
    switch (event) {
        case HistoryEvent::CREATED:
            assign(history);
            break;
        case HistoryEvent::LOADING:
            mLoading = true;
            break;
        case HistoryEvent::LOADED:
            display();
            break;
        case HistoryEvent::RELOADED:
            onReloaded();
            break;
        case HistoryEvent::UPDATED:
            updateTail();
            break;
        case HistoryEvent::ERROR:
            onError(message);
            break;
        case HistoryEvent::NEWPERIOD:
            updateIndicators();  // before the areas are fitted to the new bar
            mControl.onNewPeriod();
            raise(ChartHistoryEvent::NEW_PERIOD);
            break;
        case HistoryEvent::REMOVED:
            mLoading = false;
            break;
        default:
            break;
    }
    raiseEndVisible();
}

void MainHistory::assign(const prices::HistoryRef& history) {
    // Asked before mHistory changes: the volume is destroyed under the old instrument's name and
    // shown again under the new one's.
    const bool showedVolume = mControl.isVolumeVisible();
    if (showedVolume) mControl.destroyVolume(mHistory->getInstrument()->getName());
    mControl.overlayRegistry().removeOverlays(*history->getInstrument());
    mHistory = history;
    mPrepended.setHistory(history);
    // Relies on the period that load() stores before it calls the manager.
    mControl.overlayRegistry().setOverlayPeriod(*mPeriod);

    auto& priceArea = *mControl.getPriceArea();
    priceArea.setSeries(mControl.createSeries(ChartAreaType::Price, history));
    priceArea.setAreaName(history->getShortName());
    mControl.indicatorPlacer().recreateAll();
    mControl.rebindAreas();
    if (showedVolume) mControl.showVolume(history->getInstrument()->getName(), true);
    start();
}

// Resets what is kept per history, so that the next display() fits the areas as a first one.
void MainHistory::start() {
    mDisplayed = false;
    mEmptyLoadAttempts = 0;
    mExtensionFailedAt.reset();
    mControl.onHistoryAssigned();
    raise(ChartHistoryEvent::CREATED);
}

void MainHistory::display() {
    if (!mHistory) return;  // a listener has finalized the control
    mValid = true;
    mLoading = false;
    mExtensionFailedAt.reset();
    // Comes before any fitting, since it moves the frame to the new bar numbers.
    postload();
    if (!mDisplayed)
        displayFirst();
    else if (mControl.isAutoScaleVertically())
        mControl.fitVertically();
    refresh();
    raise(ChartHistoryEvent::LOADED);
}

void MainHistory::displayFirst() {
    auto& priceArea = *mControl.getPriceArea();
    priceArea.fitHorizontally(true);
    mControl.fitVertically();
    // The requested range is used once: the exchange leaves 0, so a history shown later without
    // load() keeps the full fit.
    if (mInitialPeriodRange != 0) priceArea.zoomCustom(std::exchange(mInitialPeriodRange, 0));
    mDisplayed = true;
    priceArea.getCanvas().setReady(true);
}

void MainHistory::refresh() {
    for (auto* area : mControl.getAreas()) {
        area->updateMarkers();
        mControl.elementsManager().rebindElements(*area);
    }
    mControl.updateLabel();
}

// Nine loads in a row without older bars still allow another request; a tenth makes canExtend()
// refuse. One that brings bars sets the count back to 0.
void MainHistory::postload() {
    if (mHistory) mEmptyLoadAttempts = followPrependedBars() == 0 ? mEmptyLoadAttempts + 1 : 0;
}

// Keeps the same bars in view. Gives the number of bars that were put in front.
int MainHistory::followPrependedBars() {
    const int prepended = mPrepended.updateHistory();
    // With 50 bars put in front, the former bar 10 is now bar 60, so the frame moves by 50 as
    // well.
    if (prepended != 0) mControl.getPriceArea()->xframe()->shift(prepended);
    mControl.updateIndicatorsOutput();
    for (auto* area : mControl.getAreas()) area->postloadHistory(prepended);
    return prepended;
}

void MainHistory::onReloaded() {
    const auto indicators = mControl.elementsManager().getIndicatorElements();
    // The indicators are recalculated first, because the areas below are fitted to their values.
    for (const auto& element : indicators) element->instance()->recalc();
    for (auto* area : mControl.getAreas()) {
        if (area->isAutoscaleVertically() && !area->indicatorElements().empty()) area->fitVertically();
    }
    mControl.updateLabel();
    raise(ChartHistoryEvent::LOADED);
}

// The host replaces the chart by the message of "historyFailed". Missing older bars are no reason for that: the
// next repaint near the start asks for them again.
void MainHistory::onError(std::string_view message) {
    // mLoading is cleared in either case. Only a failure during a load on a displayed history
    // counts as one of older bars; a failed first load raises FAILED.
    if (std::exchange(mLoading, false) && mDisplayed) {
        mExtensionFailedAt = now();
        return;
    }
    raise(ChartHistoryEvent::FAILED, std::string(message));
}

// Oldest first, which updates a source before the indicators that are computed on it.
void MainHistory::updateIndicators() {
    for (const auto& element : mControl.elementsManager().getIndicatorElements()) {
        auto& instance = *element->instance();
        // A revision that moves during the update means that more than the newest value has
        // changed, so the whole area is redrawn.
        const int revision = instance.revision();
        instance.update(true);
        if (instance.revision() != revision && element->area()) element->area()->invalidate();  // not just the tail
    }
}

void MainHistory::updateTail() {
    updateIndicators();
    for (auto* area : mControl.getAreas()) {
        // Before the first display the fit is left to displayFirst(). Later the scale stays as it
        // is while the newest values are in view.
        if (mDisplayed && area->isAutoscaleVertically() && !area->showsNewestValues()) area->fitVertically();
        area->getCanvas().updateHistory();
    }
}

void MainHistory::raiseEndVisible() {
    if (!mHistory) return;
    // With 500 bars the tag is true while last() is below 500, and false from 500 on.
    const bool hasBarsBeyond = mHistory->getLength() > mControl.getPriceArea()->xframe()->last();
    mControl.dispatch(ChartHistoryEvent(ChartHistoryEvent::END_VISIBLE, true, hasBarsBeyond));
}

void MainHistory::raise(ChartHistoryEvent::Type type, base::Value tag) {
    mControl.dispatch(ChartHistoryEvent(type, false, std::move(tag)));
}

}  // namespace chart
