/*
 * Runs one chart as a stack of areas around a price area, whose horizontal frame is the one that
 * scrolling and zooming move. Loading or displaying prices first makes sure that the price area
 * exists, then hands over to the main history. A change of chart mode rebuilds the series of the
 * areas that have one. Events from canvases and from the elements manager come back here, where
 * they refit, remove or hide areas. Once `finalize` has run, the calls that would load prices or
 * place indicators do nothing.
 */
#include "chart/control/ChartControl.h"

#include <algorithm>
#include <cmath>
#include <numeric>

#include "chart/axis/CrossCursor.h"
#include "chart/control/BrelixHost.h"
#include "chart/control/ChartCanvas.h"
#include "chart/control/ChartComponent.h"
#include "chart/control/StateControllerFactory.h"
#include "chart/elements/indicators/IndicatorElement.h"
#include "chart/host/ChartStateEvent.h"
#include "chart/host/DefaultDateConverter.h"
#include "chart/host/FrameEvent.h"
#include "chart/host/ITradingProperties.h"
#include "chart/series/PriceChartSeriesFactory.h"
#include "config/options/Options.h"
#include "indicators/contracts/IIndicatorInstance.h"
#include "model/FXDataModel.h"
#include "model/TradingProperties.h"
#include "model/access/IFeatureAccessController.h"
#include "model/tables/Table.h"
#include "prices/history/IHistoryPrice.h"

namespace chart {

namespace {
constexpr int zoomButtonSteps = 3;

// The cast is unchecked: an area handed in through the interface must be a ChartArea. Null stays
// null.
ChartArea* asChartArea(IElementArea* area) { return static_cast<ChartArea*>(area); }
// The canvas does not paint an overlay that came with a series of its own, so that series must stay in the area.
void copyOverlaySeries(const ChartSeriesCollection& from, ChartSeriesCollection& to,
                       const PriceOverlayRegistry& overlays) {
    for (const auto& series : from) {
        if (!series->isOverlay) continue;
        const auto overlay = overlays.getOverlay(series->history->getInstrument()->getName());
        // A series whose overlay is no longer registered is not carried over, so it disappears
        // with the collection being replaced.
        if (!overlay) continue;
        const auto copy = series->clone();
        // The output is set on the clone, so the series in the old collection keeps its own
        // history.
        copy->history = overlay->createPriceAreaOutput();
        to.add(copy);
    }
}

}  // namespace

ChartControl::ChartControl() {
    using Settings = ChartViewSettings;
    for (const auto id :
         {Settings::SHOW_CURSOR, Settings::SHOW_CURSOR_INFO, Settings::SHOW_TRADING, Settings::SHOW_RULE_UNITS})
        mSettings.setBoolean(id, true);
    // The stack stays hidden until `setChartMode` picks a mode other than TABLE.
    mStack->setVisible(false);
    addChild(mStack);
    listenToCanvases();
    listenToElements();

    // The event names no area, so listeners to AREA_RESIZE have to accept a null one.
    mSubscriptions += mStack->subscribe(stage::dividerDrag,
                                        [this](auto&) { raiseAreaEvent(ChartDisplayEvent::AREA_RESIZE, nullptr); });
    mSubscriptions += subscribe(ChartDisplayEvent::CURSOR_DATA_HIDE_SHOW, [this](auto&) {
        mSettings.setBoolean(Settings::SHOW_CURSOR_INFO, !mSettings.getBoolean(Settings::SHOW_CURSOR_INFO));
    });
    mSubscriptions += config::Options::addOptionChangedListener([this](auto& event) {
        if (event.optionId() == ChartOptionId::ScaleBackgroundColor) invalidateDisplay();
    });
    // The factory's listener is static and not tied to one chart, so the `contains` test picks out
    // the areas here that show the changed series.
    mSubscriptions += PriceChartSeriesFactory::addSeriesListener([this](ChartSeriesEvent& event) {
        for (auto* area : getAreas()) {
            if (area->series() && area->series()->contains(event.series)) area->updateSeriesSettings();
        }
    });
}

ChartControl::~ChartControl() { finalize(); }

void ChartControl::finalize() {
    // The destructor calls this too, so a second run has to do nothing. Setting the flag first
    // also changes `removeArea`: it then accepts the price area and skips the layout, the event
    // and the deferred clean-up.
    if (std::exchange(mFinalized, true)) return;
    // The subscriptions end before the areas go, otherwise the removal of elements would call back
    // into handlers such as `onAreaEmpty` during the teardown.
    mSubscriptions.clear();
    mFrameScaled.end();
    mOverlayRegistry.finalize();
    mMainHistory.finalize();
    const auto areas = getAreas();
    // Newest first, so the price area, on whose frame and history the others depend, goes last.
    for (auto area = areas.rbegin(); area != areas.rend(); ++area) removeArea(**area);
    mPriceArea = nullptr;
    mBrelixHost.reset();
}

void ChartControl::listenToCanvases() {
    mSubscriptions += subscribe(ChartStateEvent::STATE_CHANGED, [this](ChartStateEvent& event) {
        // An event without a state leaves the current one in place.
        if (event.state) setState(*event.state);
    });
    mSubscriptions += subscribe(ChartGridEvent::SCROLL, [this](ChartGridEvent& event) {
        mMainHistory.raiseEndVisible();
        for (auto* area : getAreas()) area->onScroll(event);
    });
    mSubscriptions += subscribe(ChartGridEvent::END_SCROLL, [this](auto&) {
        if (std::ranges::any_of(getAreas(), &ChartArea::isAutoscaleVertically)) fitVertically();
    });
    mSubscriptions += subscribe(stage::mouseWheel, this, &ChartControl::onMouseWheel);
    // A move over one area updates the cross cursors of the others as well, which keeps them
    // together. An area may have no cursor.
    mSubscriptions += subscribe(stage::mouseMove, [this](auto&) {
        for (auto* area : getAreas()) {
            if (auto* cursor = area->getCanvas().crossCursor()) cursor->update();
        }
    });
}

void ChartControl::listenToElements() {
    const auto onElementChanged = [](ChartDisplayEvent& event) {
        // Drawings and other elements do not affect the precision of the vertical frame, so only
        // indicators trigger the recalculation.
        if (!event.element || event.element->type() != ElementType::INDICATOR) return;
        asChartArea(event.area)->recalcYFramePrecision();
        event.area->invalidate();
    };
    mSubscriptions += mElementsManager.subscribe(ChartDisplayEvent::ELEMENT_ADDED, onElementChanged);
    mSubscriptions += mElementsManager.subscribe(ChartDisplayEvent::ELEMENT_REMOVED, onElementChanged);
    mSubscriptions +=
        mElementsManager.subscribe(ChartDisplayEvent::ELEMENT_REMOVED, [this](ChartDisplayEvent& event) {
            // The cast also yields null for an event without an element, so no separate check is
            // needed.
            if (const auto overlay = std::dynamic_pointer_cast<PriceOverlayElement>(event.element))
                mOverlayAreas.onOverlayRemoved(overlay);
        });
    mSubscriptions +=
        mElementsManager.subscribe(ChartDisplayEvent::CHART_AREA_EMPTY,
                                   [this](ChartDisplayEvent& event) { onAreaEmpty(*asChartArea(event.area)); });
}

void ChartControl::updateDisplayList(double width, double height) {
    mStack->setLayoutBounds({0, 0, width, height});
    // The colour is read again at each display update, which is why the option listener in the
    // constructor merely invalidates.
    mStack->setOpaqueBackground(
        config::Options::getUint(ChartOptionId::ScaleBackgroundColor, ChartArea::DEFAULT_BACKGROUND_COLOR));
}

// ---- What it works with

void ChartControl::setCollectionManager(std::shared_ptr<prices::CollectionManager> manager) {
    // Overlays registered under the old manager must not outlive the switch. Setting the same
    // manager again leaves them alone.
    if (manager != getCollectionManager()) mOverlayRegistry.finalize();
    mMainHistory.setManager(std::move(manager));
}

std::shared_ptr<indicators::IBrelixHost> ChartControl::brelixHost() {
    // Created on first use. Without a component the result is null and nothing is remembered, so a
    // later call tries again.
    if (!mBrelixHost && component()) {
        mBrelixHost = std::make_shared<BrelixHost>(component()->ports(), component()->transport(),
                                                   getCollectionManager(), this);
    }
    return mBrelixHost;
}

model::FeatureStatus ChartControl::checkFeature(model::Feature feature, const model::Row* row) const {
    const auto* dataModel = component() ? component()->hostApplication()->dataModel() : nullptr;
    // Without a data model no permission can be looked up, so the feature counts as hidden.
    if (!dataModel) return model::FeatureStatus::Hidden;
    auto context = model::FeatureContext::Global();
    // A given row decides the account and the offer. Failing that, the shown instrument's offer is
    // used with an empty account, and with neither the check is global.
    if (row) {
        context = model::FeatureContext(row->getString("accountId"), row->getInt("offerId"));
    } else if (const auto shown = offer()) {
        context = model::FeatureContext({}, shown->getInt("offerId"));
    }
    return dataModel->properties().featureAccess()->check(feature, context);
}

bool ChartControl::hasOldPrices() const {
    const auto shown = offer();
    return shown && shown->hasOldPrices();
}

model::RowRef ChartControl::offer() const {
    const auto* dataModel = component() ? component()->hostApplication()->dataModel() : nullptr;
    // Each link may be missing: component, data model, instrument or offers table. Any gap ends in
    // a null row, which callers have to test.
    const auto* offers = dataModel && instrument() ? dataModel->offers() : nullptr;
    return offers ? offers->findRow("currency", instrument()->getName()) : nullptr;
}

// ---- Texts and tags of the axes

void ChartControl::setDateConverter(ChartArea::DateConverter converter) {
    // After any call the member is non-null, so areas added later take it rather than the
    // component's converter.
    if (!converter) converter = std::make_shared<DefaultDateConverter>();
    // This is a static setting of Period: it reaches beyond this chart, and the last chart to set
    // a converter wins. It has to come before the move below, which empties `converter`.
    prices::Period::setDateConverter(converter);
    mDateConverter = std::move(converter);
    for (auto* area : getAreas()) area->setDateConverter(mDateConverter);
}

void ChartControl::setVertRuleFormatter(VScrollableRule::Formatter formatter) {
    mVertRuleFormatter = std::move(formatter);
    for (auto* area : getAreas()) area->setVertRuleFormatter(mVertRuleFormatter);
}

void ChartControl::setHorzTagFormatter(VScrollableRule::Formatter formatter) {
    mHorzTagFormatter = std::move(formatter);
    for (auto* area : getAreas()) area->updateVertRuleFormatter();
}

void ChartControl::setHorzTagTemplate(std::string sample) {
    mHorzTagTemplate = std::move(sample);
    // A new sample can need another width, so the axes have to measure themselves again.
    resizePriceAxes();
}

int ChartControl::widestPriceLabel() const {
    int widest = 0;
    for (const auto* area : getAreas()) {
        // Hidden areas do not count: with labels of 40 and 62 in visible areas and 70 in a hidden
        // one the result is 62. With no visible area it is 0.
        if (area->visible()) widest = std::max(widest, area->getVRule()->widestLabel());
    }
    return widest;
}

void ChartControl::resizePriceAxes() {
    for (auto* area : getAreas()) {
        area->getVRule()->invalidateSize();
        // The left rule is optional, unlike the one from `getVRule`.
        if (auto* left = area->overlayRule()) left->invalidateSize();
    }
}

void ChartControl::setHorzRuleLabelFactory(LabelFactory factory) {
    mHorzRuleLabelFactory = std::move(factory);
    for (auto* area : getAreas()) area->applyRuleLabelFactory();
}

void ChartControl::setVertRuleLabelFactory(LabelFactory factory) {
    mVertRuleLabelFactory = std::move(factory);
    for (auto* area : getAreas()) area->applyRuleLabelFactory();
}

std::unique_ptr<TextOutputPainter> ChartControl::createTextOutputPainter() const {
    return mTextPainterFactory ? mTextPainterFactory() : std::make_unique<TextOutputPainter>();
}

// ---- The history

void ChartControl::loadHistory(prices::InstrumentRef instrument, prices::ServerSupportedPeriod period,
                               prices::PriceType priceType, Date from, Date to, int initialPeriodRange, int depth) {
    // Without a collection manager the request is dropped, not queued; the caller has to ask again
    // after setting one.
    if (mFinalized || !getCollectionManager()) return;
    // The price area must exist before the history arrives, because `onHistoryAssigned` and
    // `addPriceSeries` use it without a check.
    createPriceArea();
    mMainHistory.load(std::move(instrument), std::move(period), priceType, from, to, initialPeriodRange, depth);
}

void ChartControl::displaySeries(const ChartSeriesCollection& series, bool keepScale) {
    if (mFinalized) return;
    createPriceArea();
    mMainHistory.displaySeries(series, keepScale);
}

void ChartControl::reload() {
    // Before the first load there is no period and nothing to repeat. The date range is not passed
    // on, so the defaults of `loadHistory` apply.
    if (period()) loadHistory(instrument(), *period(), getPriceType());
}

void ChartControl::extendHistoryLater() {
    // The extension is deferred so that it runs after the handler that asked for it has returned.
    if (mMainHistory.canExtend()) callLater([this] { extendHistory(); });
}

void ChartControl::onNewPeriod() {
    // A locked view stays on the bars the user is looking at.
    if (!mLockView) scrollToEnd();
}

void ChartControl::onHistoryAssigned() {
    // Held apart from `mSubscriptions` because it is taken anew with each assigned history, while
    // the others last as long as the chart.
    mFrameScaled = mPriceArea->xframe()->subscribe(FrameEvent::SCALED, [this](auto&) {
        mScaleListeners.notify([](auto& listener) { listener.onXScaled(); });
    });
    for (auto* area : getAreas()) area->recalcVisibility();
}

// ---- Series

void ChartControl::setChartMode(ChartMode mode) {
    mChartMode = mode;
    mStack->setVisible(mode != ChartMode::TABLE);
    // Invisible alone would still take up room, so the table mode also leaves the layout. The
    // series are rebuilt in that mode too, so they match when the stack returns.
    mStack->setIncludeInLayout(mode != ChartMode::TABLE);
    rebuildSeries();
}

void ChartControl::rebuildSeries() {
    for (auto* area : getAreas()) {
        // An area without a series has not been given its prices yet and gets its series when they
        // are attached.
        if (area->series()) area->updateSeries(createSeries(area->areaType(), area->history()));
    }
}

ChartArea::SeriesRef ChartControl::createSeries(ChartAreaType type, const prices::HistoryRef& history) const {
    auto series = std::make_shared<ChartSeriesCollection>();
    // A price area ignores the `history` argument, since `addPriceSeries` takes the main one. The
    // last branch serves overlay areas; if no series can be made for them, the collection stays
    // empty but is never null.
    if (type == ChartAreaType::Price)
        addPriceSeries(*series);
    else if (type == ChartAreaType::VolumeMain || type == ChartAreaType::VolumeOverlay)
        series->add(PriceChartSeriesFactory::createVolumeSeries(history));
    else if (type == ChartAreaType::Indicator)
        series->add(PriceChartSeriesFactory::createPriceSeries(history, mChartMode));
    else if (auto overlaySeries = mOverlayAreas.createSeries(history))
        series->add(std::move(overlaySeries));
    return series;
}

void ChartControl::addPriceSeries(ChartSeriesCollection& series) const {
    const auto history = getHistory();
    const auto add = [&](prices::HistoryRef side) {
        series.add(PriceChartSeriesFactory::createPriceSeries(std::move(side), mChartMode));
    };
    series.setMainHistory(history);
    // A custom price series takes precedence over the bid and ask split. It serves as a template:
    // the clone gets the history, and the original can be cloned again at the next rebuild.
    if (mPriceSeries) {
        const auto copy = mPriceSeries->clone();
        copy->history = history;
        series.add(copy);
    } else if (const auto* ticks = dynamic_cast<const prices::IHistoryPrice*>(history.get())) {
        // The tests exclude the opposite side: ASK adds the ask history alone, BID the bid history
        // alone, and any other price type adds both, ask first.
        if (getPriceType() != prices::PriceType::BID) add(ticks->askHistory());
        if (getPriceType() != prices::PriceType::ASK) add(ticks->bidHistory());
    } else {
        add(history);
    }
    // During a rebuild the area still holds the collection about to be replaced, so overlay series
    // can be taken over from it. At the first build there is none.
    if (mPriceArea->series()) copyOverlaySeries(*mPriceArea->series(), series, mOverlayRegistry);
}

// For all areas but the price area, which becomes ready when its history has loaded.
void ChartControl::attachSeries(ChartArea& area, const prices::HistoryRef& history, bool showHistory) {
    // Without a history the area keeps its series and its ready state as they are.
    if (!history) return;
    area.setSeries(createSeries(area.areaType(), history), showHistory);
    area.getCanvas().setReady(true);
}

void ChartControl::rebindAreas() {
    for (auto* area : getAreas()) {
        // The order of the tests matters: an overlay area without overlay elements fails the
        // second one and is treated like an indicator area. The price area is left out because its
        // history comes from the main history.
        if (area->isVolume()) {
            mVolumeAreas.setUp(*area);
        } else if (area->areaType() == ChartAreaType::Overlay && !area->overlayElements().empty()) {
            mOverlayAreas.attachSeries(*area);
        } else if (area != mPriceArea) {
            // With several indicators in an area, the prices behind the first one decide. An area
            // without any follows the main history.
            const auto indicators = area->indicatorElements();
            attachSeries(*area, indicators.empty() ? getHistory() : mIndicatorPlacer.pricesBehind(*indicators[0]),
                         false);
            // The new series can span another price range, so the fit has to follow the
            // attachment.
            area->fitVertically();
        }
    }
}

std::shared_ptr<const IPeriodConverter> ChartControl::overlayPeriodConverter(
    const prices::Instrument& instrument) const {
    // Null if the overlay has no aligned prices, or if these cannot convert periods.
    return std::dynamic_pointer_cast<IPeriodConverter>(mOverlayAreas.alignedPrices(instrument.getName()));
}

// ---- Areas

void ChartControl::createPriceArea() {
    // Safe to call repeatedly, because an existing price area is kept. The Price type also stops
    // `addArea` from calling back here.
    if (!mPriceArea && !mFinalized) addArea(ChartAreaType::Price, true);
}

ChartArea& ChartControl::addArea(ChartAreaType type, bool isPriceArea, double weight) {
    // Any other area needs the price area first; this also makes the price area the one that
    // `mPriceArea` is set to below.
    if (type != ChartAreaType::Price) createPriceArea();
    const auto area = stage::make<ChartArea>(*this, type, isPriceArea);
    // This runs before `mPriceArea` is set, so the first area takes the stored setting and later
    // ones follow the price area.
    area->setAutoscaleVertically(isAutoScaleVertically());
    // The chart's own converter comes first, then the component's, then a default one, so an area
    // is never without.
    auto converter = mDateConverter ? mDateConverter : component() ? component()->dateConverter() : nullptr;
    area->setDateConverter(converter ? std::move(converter) : std::make_shared<DefaultDateConverter>());
    if (!mPriceArea) mPriceArea = area.get();
    mStack->append(area, weight);
    mElementsManager.onAddArea(*area);
    return *area;
}

void ChartControl::removeArea(ChartArea& area) {
    const auto removed = std::static_pointer_cast<ChartArea>(area.shared_from_this());
    const bool isRemovable = &area != mPriceArea || mFinalized;
    // Removal can lead back here, for instance through `onAreaEmpty`. The list of removed areas
    // makes such a nested call return without finalizing the area twice.
    if (!isRemovable || area.chartCtrl() != this || std::ranges::count(mRemovedAreas, removed) > 0) return;
    mRemovedAreas.push_back(removed);  // its methods and its elements' may be on the call stack
    mElementsManager.onRemoveArea(area);
    area.finalize();
    mStack->remove(area);
    if (mFinalized) return;
    resizePriceAxes();
    // Releasing the areas is put off until the current calls have unwound. Until then they stay
    // alive, which also keeps the area in the event below valid.
    callLater([this] { mRemovedAreas.clear(); });
    raiseAreaEvent(ChartDisplayEvent::CHART_AREA_HIDE, &area);
}

// An indicator that is hidden on this instrument keeps its area, which `pruneAreas` hides.
void ChartControl::onAreaEmpty(ChartArea& area) {
    // Volume areas hold no elements of their own that could keep them, so emptiness is no reason
    // to remove them.
    if (area.isVolume() || !mElementsManager.isAreaEmpty(area)) return;
    if (area.indicatorElements().empty())
        removeArea(area);
    else
        pruneAreas();
}

void ChartControl::pruneAreas() {
    for (auto* area : getAreas()) {
        // The two values are equal when the area is in the wrong state. Data and hidden (true,
        // true) shows it; no data and shown (false, false) hides it; the mixed cases are right
        // already.
        if (area->chartCtrl() && area->hasVisibleData() == area->isHiddenByUser())
            setAreaHidden(*area, !area->isHiddenByUser());
    }
}

void ChartControl::setAreaHidden(ChartArea& area, bool hidden) {
    mStack->setHidden(area, hidden);
    // A hidden area stays in the stack, yet raises the same event type as one that `removeArea`
    // has taken out.
    raiseAreaEvent(hidden ? ChartDisplayEvent::CHART_AREA_HIDE : ChartDisplayEvent::CHART_AREA_SHOW, &area);
}

void ChartControl::raiseAreaEvent(ChartDisplayEvent::Type type, ChartArea* area) {
    ChartDisplayEvent event(type);
    event.area = area;
    dispatch(event);
}

void ChartControl::setAreasHeight(std::vector<double> percents) { mStack->setNewestHeights(percents); }

double ChartControl::calcAreaPercentHeight(const IElementArea& area) const {
    // The area must be a ChartArea, as the cast does not check it.
    return mStack->percentHeightOf(static_cast<const ChartArea&>(area));
}

base::Rect ChartControl::getPriceAreaBounds() const {
    if (!mPriceArea) return {};
    // These are the bounds of the canvas, not of the whole area, and an empty rectangle before the
    // price area exists.
    const auto& canvas = mPriceArea->getCanvas();
    return {canvas.x(), canvas.y(), canvas.width(), canvas.height()};
}

void ChartControl::invalidate() {
    for (auto* area : getAreas()) area->invalidate();
}

void ChartControl::updateLabel(bool repaint) {
    for (auto* area : getAreas()) area->getCanvas().updateLabel();
    if (repaint) invalidate();
}

// ---- Indicators and drawings

void ChartControl::addIndicator(std::shared_ptr<IndicatorElement> element, IElementArea* area, bool newArea,
                                bool useArea, double weight) {
    if (!mFinalized) mIndicatorPlacer.add(std::move(element), asChartArea(area), newArea, useArea, weight);
}

std::shared_ptr<IndicatorElement> ChartControl::recreateIndicator(const IndicatorElement& element,
                                                                  IElementArea* area, prices::HistoryRef source,
                                                                  const prices::Instrument* instrument,
                                                                  bool useArea) {
    if (mFinalized) return nullptr;
    return mIndicatorPlacer.recreate(element, asChartArea(area), std::move(source), instrument, useArea);
}

// Oldest first, which updates a source before the indicators that are computed on it.
void ChartControl::updateIndicatorsOutput() {
    for (const auto& element : mElementsManager.getIndicatorElements()) element->instance()->update(false);
    // The labels are refreshed without invalidating the areas.
    updateLabel(false);
}

void ChartControl::removeAll() {
    for (auto* area : getAreas()) {
        // Removing an element changes the manager's list, so the loop runs over a copy. An earlier
        // removal may have taken further elements with it, hence the `containsElement` test before
        // each one.
        for (const auto& element : std::vector(mElementsManager.getElements(*area))) {
            if (element->type().isVisible() && mElementsManager.containsElement(*element, *area))
                mElementsManager.removeElementFrom(*area, element);
        }
    }
}

void ChartControl::activate(bool active) {
    if (!active) mElementsManager.unSelectAll();
}

// ---- Volume

bool ChartControl::isVolumeSupported() const {
    const auto* properties = component() ? component()->hostApplication()->tradingProperties() : nullptr;
    // Tick periods have no volume here, and neither has a chart without a period.
    return properties && properties->isVolumeSupported() && period() &&
           period()->getUnit() != prices::PeriodUnit::TICK;
}

bool ChartControl::isVolumeVisible() const {
    return getHistory() && isInstrVolumeVisible(getHistory()->getInstrument()->getName());
}

bool ChartControl::isInstrVolumeVisible(std::string_view instrument) const {
    // The area can exist and still be hidden, so both are tested.
    const auto* area = mVolumeAreas.find(instrument);
    return area && area->visible();
}

// ---- The view

void ChartControl::zoomIn() {
    if (mPriceArea) mPriceArea->zoom(zoomButtonSteps);
}

void ChartControl::zoomOut() {
    // Positive steps zoom in and negative ones out. With more bars in view the price range can
    // grow, so an autoscaling chart is fitted again.
    if (mPriceArea) mPriceArea->zoom(-zoomButtonSteps);
    if (isAutoScaleVertically()) fitVertically();
}

void ChartControl::zoomCustom(int bars) {
    if (mPriceArea) mPriceArea->zoomCustom(bars);
}

void ChartControl::onMouseWheel(stage::PointerEvent& event) {
    constexpr double mostSteps = 20;
    // Stopped before the checks, so the event is also consumed when there is nothing to zoom.
    event.stop();  // a list around the chart does not scroll
    if (event.wheel == 0 || !mPriceArea) return;
    // Clamping comes before the conversion, which keeps a huge value within the range of int. The
    // fraction is cut off: 35 gives 20 steps and -2.7 gives -2.
    mPriceArea->zoom(static_cast<int>(std::clamp(event.wheel, -mostSteps, mostSteps)));
    for (auto* area : getAreas()) {
        if (area->isAutoscaleVertically()) area->fitVertically();
    }
}

bool ChartControl::isZoomInAvailable() const {
    const auto* converter = mPriceArea ? mPriceArea->getCanvas().converter() : nullptr;
    return converter && converter->isZoomInAvailable();
}

void ChartControl::fitVertically() {
    for (auto* area : getAreas()) area->fitVertically();
}

void ChartControl::fitHorizontally(bool fitVertically, bool toEnd) {
    if (mPriceArea) mPriceArea->fitHorizontally(toEnd);  // its window is that of all areas
    for (auto* area : getAreas()) {
        if (fitVertically && area->isAutoscaleVertically()) area->fitVertically();
    }
}

void ChartControl::fitFull() {
    // Passing false avoids fitting the autoscaling areas twice. The call below then fits every
    // area, including those with autoscale off.
    fitHorizontally(false);
    fitVertically();
}

bool ChartControl::isAutoScaleVertically() const {
    // Once there is a price area its own setting counts, and the stored one merely serves until
    // then.
    return mPriceArea ? mPriceArea->isAutoscaleVertically() : mAutoScaleVertically;
}

void ChartControl::setAutoScaleVertically(bool autoscale) {
    mAutoScaleVertically = autoscale;
    for (auto* area : getAreas()) area->setAutoscaleVertically(autoscale);
}

void ChartControl::autoscaleVertically() {
    mAutoScaleVertically = !mAutoScaleVertically;
    for (auto* area : getAreas()) area->autoscaleVertically();
}

void ChartControl::scrollToEnd() {
    if (!getHistory()) return;
    // The view moves forward or not at all. With 300 bars and a last position of 280 it shifts by
    // 20; at 310 the difference of -10 becomes 0, which `scrollBy` ignores.
    scrollBy(std::max(getHistory()->getLength() - mPriceArea->xframe()->last(), 0));
}

void ChartControl::scrollBy(int bars) {
    // The area can exist before it has a frame, so both are checked.
    if (!mPriceArea || !mPriceArea->xframe() || bars == 0) return;
    mPriceArea->xframe()->shift(bars);
    mPriceArea->updateMarkers();
    if (isAutoScaleVertically()) fitVertically();
}

base::Image ChartControl::drawToBitmap() {
    if (!mPriceArea) return {};
    auto& canvas = mPriceArea->getCanvas();
    const auto tool = mPriceArea->topLeftToolDisplay();
    // The position is saved because the labels and this tool are rearranged for the picture, and
    // it is put back afterwards.
    const base::Point toolPosition = tool ? tool->position() : base::Point{};
    updateLabel();
    // Pending changes are applied now, since the snapshot would otherwise show the layout from
    // before the label update.
    validateNow();
    canvas.alignScreenshotLabels(tool.get());
    const auto usualClip = clip();
    // The clip is narrowed to the background box for the snapshot alone and restored right after
    // it.
    setClip(backgroundBox());
    const auto picture = snapshot();

    setClip(usualClip);
    if (tool) tool->setPosition(toolPosition);
    canvas.alignLabel();
    invalidate();  // the host is about to take its watermark away again
    // If no snapshot could be taken, the caller gets an empty image.
    return picture ? picture->image : base::Image{};
}

// ---- Interaction

void ChartControl::setState(ChartState state) {
    // Setting the current state again must not restart its controller, which would break off an
    // interaction in progress.
    if (state == mState) return;
    // The old controller is deactivated while `mState` still names it, and the new one is
    // activated after the change, so it finds the new state. Without a price area only the state
    // is stored.
    if (mPriceArea) StateControllerFactory::getStateController(mState, mPriceArea->getCanvas())->deactivate();
    mState = state;
    if (mPriceArea) StateControllerFactory::getStateController(state, mPriceArea->getCanvas())->activate(*this);
}

}  // namespace chart
