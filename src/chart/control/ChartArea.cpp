#include "chart/control/ChartArea.h"

#include <algorithm>
#include <cmath>

#include "chart/axis/CrossCursor.h"
#include "chart/axis/HSeparatorRule.h"
#include "chart/control/ChartCanvas.h"
#include "chart/control/ChartControl.h"
#include "chart/elements/indicators/IndicatorElement.h"
#include "chart/host/ChartDisplayEvent.h"
#include "chart/host/IDialogsManager.h"
#include "chart/labels/ChartHorzRuleLabelFormatter.h"
#include "chart/labels/VertRuleLabelFormatter.h"
#include "chart/series/PriceChartSeriesFactory.h"
#include "config/options/Options.h"
#include "indicators/contracts/IIndicatorInstance.h"
#include "indicators/outputs/IndicatorOutputGroupCandle.h"

namespace chart {

namespace {
constexpr int gridStepUnits = 5;
constexpr double verticalMargin = 0.05, rightMargin = 0.03, zoomStep = 1.05;

bool isOscillator(const indicators::IIndicatorInstance& instance) {
    return instance.getIndicator()->getType() == indicators::IndicatorType::OSCILLATOR;
}

// The smallest power of ten of which the span holds fewer than a hundred. Differences far below the precision of
// the values are rounding errors.
double unitForSpan(double span, int digits) {
    int exponent = -digits - 2;
    while (exponent < 9 && 100 * std::pow(10.0, exponent) <= span) ++exponent;
    return std::pow(10.0, exponent);
}

AreaRange withMargins(AreaRange range) {
    range.min -= (range.max - range.min) * verticalMargin;
    range.max += (range.max - range.min) * verticalMargin;
    return range;
}

// A level that is so far away that the prices would shrink to a flat line stays out of view.
AreaRange withLevels(const AreaRange& prices, const std::vector<double>& levels, double gridStep) {
    const double longest = YFrame::MAX_SCALE_FACTOR * std::max(prices.max - prices.min, gridStep);
    AreaRange range = prices;
    for (const double level : levels) {
        AreaRange wider = prices;
        wider.include(level);
        if (wider.max - wider.min < longest) range.include(level);
    }
    return range;
}
}  // namespace

ChartArea::ChartArea(ChartControl& control, ChartAreaType type, bool isPriceArea)
    : mControl(control),
      mAreaType(type),
      mIsPriceArea(isPriceArea),
      mHorzRuleFormatter(control.horzRuleFormatter()),
      mVertRuleFormatter(control.vertRuleFormatter()) {
    addStyleType("ChartArea");
    mLayout.createChildren();
    mCanvas = stage::make<ChartCanvas>(*this);
    mCanvas->setStyleName(type == ChartAreaType::Price ? "chartMainCanvas" : "chartIndicatorCanvas");
    mLayout.setChart(mCanvas);
    createRules();
    if (control.getPriceArea() && control.getPriceArea()->overlayRule()) mOverlayRules.createLeftRateRule();

    const auto showCorners = [this] {
        mLayout.showCorners(mControl.settings().getBoolean(ChartViewSettings::SHOW_RULE_UNITS));
    };
    showCorners();
    mSubscriptions += control.settings().addListener([showCorners](std::string_view id) {
        if (id == ChartViewSettings::SHOW_RULE_UNITS) showCorners();
    });
    mSubscriptions +=
        config::Options::addOptionChangedListener([this](auto& event) { onOptionChanged(event.optionId()); });
}

ChartArea::~ChartArea() = default;

void ChartArea::createRules() {
    const auto& settings = mControl.settings();
    if (mAreaType == ChartAreaType::Price) {
        mHRule = stage::make<HScrollableRule>(*mCanvas);
        mLayout.setHorizontalRule(mHRule);
        mCanvas->addRule(mHRule);
        updateHorzRuleFormatter();
    }
    mVRule = stage::make<MainPriceRule>(*mCanvas, settings.vertCellSize());
    mLayout.setVerticalRule(mVRule);
    mCanvas->addRule(mVRule);
    updateVertRuleFormatter();
    mSubscriptions += mVRule->subscribe(ChartDisplayEvent::PRICE_LABEL_CLICKED, [this](auto&) {
        if (mControl.settings().isTradingEnabled) openMarketOrderDialog();
    });
    mSubscriptions += mVRule->subscribe(ChartGridEvent::SCALE, [this](auto&) { mScaledByHand = true; });
    mSubscriptions += mVRule->subscribe(ChartDisplayEvent::VRULE_CLICKED, [this](auto&) {
        if (mControl.settings().isTradingEnabled) openEntryOrderDialog();
    });
    applyRuleLabelFactory();
    if (settings.showMarkers && mAreaType == ChartAreaType::Price) {
        mHSeparatorRule = stage::make<HSeparatorRule>(*mCanvas);
        mLayout.setHorzSeparatorRule(mHSeparatorRule);
        mCanvas->addRule(mHSeparatorRule);
    }
}

void ChartArea::finalize() {
    if (mFinalized) return;
    mCanvas->beforeRemove();
    mFinalized = true;
    mSubscriptions.clear();
    releaseSeries();
    mXFrame.reset();
    mYFrame.reset();
    mLayout.setChart(nullptr);
}

IElementChart& ChartArea::elementChart() const { return mControl; }
IElementCanvas& ChartArea::elementCanvas() const { return *mCanvas; }

bool ChartArea::isVolume() const {
    return mAreaType == ChartAreaType::VolumeMain || mAreaType == ChartAreaType::VolumeOverlay;
}

bool ChartArea::isMainPriceHistory() const { return !mFinalized && mControl.getPriceArea() == this; }

void ChartArea::onOptionChanged(std::string_view option) {
    if (option == ChartOptionId::ShowSeparatorScale) showHideSeparatorScale();
    if (option == ChartOptionId::BackgroundColor) invalidateDisplay();
}

// ---- Series

void ChartArea::setSeries(SeriesRef series, bool showHistory) {
    if (mFinalized || !series->mainHistory()) return;
    releaseSeries();
    mSeries = std::move(series);
    mMainHistory = mSeries->mainHistory();
    mShowHistory = showHistory;
    mScaledByHand = false;
    attachTimeRule();

    mXFrame = isMainPriceHistory() ? nullptr : mControl.getPriceArea()->mXFrame;
    if (!mXFrame) mXFrame = std::make_shared<XFrame>(0, mMainHistory->getLength(), mMainHistory);
    mYFrame = std::make_shared<YFrame>(0, 100);
    mYFrame->setAutoscale(mAutoscaleVertically);
    mYFrame->setStep(gridStepUnits);
    recalcYFramePrecision();
    mCanvas->setSeries(mSeries, showHistory, mXFrame, mYFrame);

    updateHorzRuleFormatter();
    if (mHSeparatorRule) mHSeparatorRule->updateMarkerLevel(mMainHistory->getGrouping());
    updateVertRuleFormatter();
    invalidate();
}

// The vertical grid lines of every area follow the time axis of the price area.
void ChartArea::attachTimeRule() {
    if (isMainPriceHistory())
        showHideSeparatorScale();
    else
        mLayout.showBottomRow(false);
    if (!mHSeparatorRule) mLayout.showTopRow(false);
    mCanvas->addRule(mControl.getPriceArea()->mHRule);
}

void ChartArea::showHideSeparatorScale() {
    if (mHSeparatorRule && mShowHistory)
        mLayout.showTopRow(config::Options::getBoolean(ChartOptionId::ShowSeparatorScale));
}

void ChartArea::updateSeries(SeriesRef series) {
    if (!mSeries || !series->mainHistory()) return;
    releaseSeries();
    mSeries = std::move(series);
    mMainHistory = mSeries->mainHistory();
    if (isMainPriceHistory()) mXFrame->setHistory(mMainHistory);
    mCanvas->updateSeries(mSeries);
    mCanvas->updateLabel();
    mCanvas->invalidateDisplay();
}

void ChartArea::updateSeriesSettings() {
    invalidate();
    if (isVolume()) mCanvas->updateLabel();  // it has the colour of the series
}

void ChartArea::releaseSeries() {
    const auto released = std::exchange(mSeries, nullptr);
    if (!released) return;
    for (const auto& series : *released) PriceChartSeriesFactory::releaseSeries(*series);
}

bool ChartArea::showsOwnHistory() const { return mShowHistory && mCanvas->canShowHistory(); }

template <class Element>
std::vector<std::shared_ptr<Element>> ChartArea::elementsOfType(const ElementType& type) const {
    std::vector<std::shared_ptr<Element>> result;
    if (mFinalized) return result;
    for (const auto& element : mControl.elementsManager().getElements(*this)) {
        if (element->type() == type) result.push_back(std::static_pointer_cast<Element>(element));
    }
    return result;
}

std::vector<std::shared_ptr<IndicatorElement>> ChartArea::indicatorElements() const {
    return elementsOfType<IndicatorElement>(ElementType::INDICATOR);
}

std::vector<OverlayRef> ChartArea::overlayElements() const {
    return elementsOfType<PriceOverlayElement>(ElementType::PRICE_OVERLAY);
}

prices::HistoryRef ChartArea::mainHistoryOutput() const {
    prices::HistoryRef output = mMainHistory;
    if (mShowHistory) return output;
    for (const auto& element : indicatorElements()) {
        const auto& instance = *element->instance();
        if (instance.getOutputCount() == 0) continue;
        output = instance.getOutput(0);
        if (isOscillator(instance)) break;
    }
    return output;
}

prices::HistoryRef ChartArea::visibleHistoryOutput() const {
    for (const auto& element : indicatorElements()) {
        const auto& instance = *element->instance();
        if (!element->isVisible() || instance.getOutputCount() == 0) continue;
        if (isOscillator(instance)) break;
        if (auto candles = ChartCanvas::candleGroupOf(instance)) return candles;
    }
    return mainHistoryOutput();
}

void ChartArea::postloadHistory(int bars) {
    if (mHRule) mHRule->keepGridOnBars(bars);
    mCanvas->postloadHistory(bars);
    invalidate();
}

// ---- Axes

void ChartArea::setDateConverter(DateConverter converter) {
    mDateConverter = std::move(converter);
    updateHorzRuleFormatter();
    invalidate();
}

void ChartArea::updateHorzRuleFormatter() {
    if (!mHRule) return;
    mHRule->setLabelFormatter(mHorzRuleFormatter
                                  ? mHorzRuleFormatter
                                  : std::make_shared<ChartHorzRuleLabelFormatter>(mMainHistory, mDateConverter));
}

VScrollableRule::Formatter ChartArea::createVertRuleFormatter(int digits) const {
    return mVertRuleFormatter ? mVertRuleFormatter : std::make_shared<VertRuleLabelFormatter>(digits);
}

// The labels leave out the fraction of a pip; the tags show it. The grid lines of an indicator can be closer
// together than a pip, and then their labels need more digits.
void ChartArea::updateVertRuleFormatter() {
    if (mFinalized) return;
    const int digits = mYFrame ? mYFrame->digits() : 0;
    const auto* instrument = mMainHistory ? mMainHistory->getInstrument().get() : nullptr;
    const bool dropsDigit = instrument && instrument->hasHalfPip() && digits > 0;
    const bool showsRates = instrument && instrument->getPrecision() == digits;
    const int gridDigits =
        mIsPriceArea || !mYFrame ? 0 : static_cast<int>(-std::round(std::log10(mYFrame->unit())));
    mVRule->setLabelFormatter(createVertRuleFormatter(std::max(dropsDigit ? digits - 1 : digits, gridDigits)));
    mVRule->setTagLabelFormatter(showsRates && mControl.horzTagFormatter() ? mControl.horzTagFormatter()
                                                                           : createVertRuleFormatter(digits));
    mVRule->invalidateSize();
    invalidate();
}

void ChartArea::applyRuleLabelFactory() {
    if (mHRule) mHRule->setLabelFactory(mControl.horzRuleLabelFactory());
    mVRule->setLabelFactory(mControl.vertRuleLabelFactory());
    invalidate();
}

void ChartArea::recalcYFramePrecision() {
    const auto output = mainHistoryOutput();
    if (!output || !mYFrame) return;
    int digits = output->info() == prices::HistoryInfo::VOLUME ? 0 : output->getInstrument()->getPrecision();
    if (const auto* stream = dynamic_cast<const indicators::IIndicatorOutput*>(output.get()))
        digits = stream->getPrecision();
    if (digits == mYFrame->digits()) return;
    mYFrame->setDigits(digits);
    mYFrame->setUnit(std::pow(10.0, -digits));
    updateVertRuleFormatter();
}

void ChartArea::updateMarkers() {
    if (mHSeparatorRule) mHSeparatorRule->updateMarkers();
}

// ---- Visibility and size

void ChartArea::setHiddenByUser(bool hidden) {
    if (hidden && visible()) mDefaultHeight = height();
    mHiddenByUser = hidden;
    recalcVisibility();
}

void ChartArea::recalcVisibility() {
    const bool shown = !mHiddenByUser && (!isVolume() || mControl.isVolumeSupported());
    if (shown == visible()) return;
    setVisible(shown);
    setIncludeInLayout(shown);
    if (!shown) return;
    // It has missed all ticks and repaints while it was hidden.
    mCanvas->updateLabel();
    invalidate();
}

bool ChartArea::hasVisibleData() const {
    if (isVolume()) return !mHiddenByUser;
    return mAreaType != ChartAreaType::Indicator ||
           std::ranges::any_of(indicatorElements(), &IndicatorElement::isVisible);
}

double ChartArea::minAreaHeight() const {
    if (!isMainPriceHistory()) return paddingTop() + CANVAS_MIN_HEIGHT;
    return mHRule->preferredHeight() + CANVAS_MIN_HEIGHT +
           (mHSeparatorRule ? mHSeparatorRule->preferredHeight() : 0);
}

void ChartArea::invalidate() {
    if (mFinalized || !visible()) return;
    mCanvas->invalidateDisplay();  // it draws the axes too
    if (mHSeparatorRule) mHSeparatorRule->invalidateDisplay();
}

void ChartArea::measure() {
    if (!mFinalized) setMeasuredSize(0, 0, 0, minAreaHeight());
}

// The area right below the price area touches it; those further down keep a band above and below.
double ChartArea::inset() const {
    const auto areas = mControl.getAreas();
    return std::ranges::find(areas, this) - areas.begin() > 1 ? paddingTop() : 0;
}

void ChartArea::updateDisplayList(double width, double height) {
    if (mFinalized) return;
    const double band = inset();
    mLayout.setY(band);
    mLayout.updateDisplayList(width, std::max(height - 2 * band, 1.0));
    setOpaqueBackground(config::Options::getUint(ChartOptionId::BackgroundColor, DEFAULT_BACKGROUND_COLOR));
}

// ---- Fitting, zooming and scrolling

void ChartArea::fitVertically() {
    if (!mYFrame) return;
    AreaRange range = calcRange(mControl.settings().autoScaleIndicators);
    if (!range.found()) return invalidate();
    if (!mScaledByHand) range = withLevels(range, mLevelsInView, mYFrame->unit() * mYFrame->step());

    const bool flat = range.min == range.max;
    if (!showsOwnHistory()) {
        const AreaRange shown = withMargins(range);
        const int digits = range.precision >= 0 ? range.precision : mYFrame->digits();
        const double unit =
            range.precision >= 0 || flat ? std::pow(10.0, -digits) : unitForSpan(shown.max - shown.min, digits);
        if (unit != mYFrame->unit()) {
            mYFrame->setUnit(unit);
            updateVertRuleFormatter();
        }
    }
    // The frame refuses a span of one grid step or less.
    if (const double missing = 2 * mYFrame->unit() * mYFrame->step() - (range.max - range.min); missing > 0) {
        range.min -= missing / 2;
        range.max += missing / 2;
    }
    const AreaRange shown = withMargins(range);
    mYFrame->onStartScale(range.min, range.max);
    mYFrame->setAutoscale(false);  // that mode protects the visible data from a zoom; a fit shows it all anyway
    mYFrame->scaleCustom(shown.min, shown.max);
    mYFrame->setAutoscale(mAutoscaleVertically && showsOwnHistory());
    invalidate();
}

void ChartArea::setLevelsInView(std::vector<double> levels) {
    if (std::exchange(mLevelsInView, std::move(levels)) == mLevelsInView) return;
    if (mAutoscaleVertically && !mScaledByHand) fitVertically();
}

bool ChartArea::showsNewestValues() const {
    const int length = mMainHistory ? mMainHistory->getLength() : 0;
    if (length == 0 || length - 1 >= mXFrame->last()) return true;
    const auto newest = AreaRange::of(*this, mControl.settings().autoScaleIndicators, {length - 1, length});
    return !newest.found() || (newest.min >= mYFrame->min() && newest.max <= mYFrame->max());
}

void ChartArea::fitHorizontally(bool initial) {
    if (!mXFrame) return;
    const int length = mMainHistory->getLength();
    // Showing a bar within the gap would load older bars at once.
    const int gap = mControl.settings().isHistoryExtendable ? ChartControl::PRELOAD_GAP : 0;
    const int first = initial ? std::max(length - ChartControl::INITIAL_HISTORY_SIZE, 0) : std::min(length, gap);
    const auto margin = [this] { return std::max(static_cast<int>(mXFrame->length() * rightMargin), 1); };
    mXFrame->scaleCustom(first, length + margin());
    // Fitted to whole bars per cell, the window may be much longer. Fill it with older bars.
    const int surplus = mXFrame->last() - length - margin();
    if (initial && length > 0 && surplus > 0) mXFrame->shift(-surplus);
    invalidate();
}

void ChartArea::setAutoscaleVertically(bool autoscale) {
    if (autoscale && !mAutoscaleVertically) mScaledByHand = false;
    mAutoscaleVertically = autoscale;
    if (!mYFrame) return;
    mYFrame->setAutoscale(autoscale);
    if (autoscale) fitVertically();
}

void ChartArea::zoom(int steps) {
    if (!isScalable() || steps == 0) return;
    double factor = std::pow(zoomStep, -steps);
    // Of fewer than twenty bars, 5 % is less than one bar and would leave the window as it is.
    if (const int bars = mXFrame->length(); steps < 0 && bars > 0) factor = std::max(factor, (bars + 1.5) / bars);
    mCanvas->converter()->xscale(factor);
    mControl.invalidate();
}

void ChartArea::zoomCustom(int bars) {
    if (!isScalable()) return;
    mCanvas->zoomCustom(bars);
    mControl.invalidate();
}

int ChartArea::visiblePeriods() const { return mCanvas->converter() ? mCanvas->converter()->xlength() : 0; }

std::optional<ChartScale> ChartArea::saveScale() const {
    if (!mXFrame) return std::nullopt;
    return ChartScale(*mXFrame, *mYFrame);
}

void ChartArea::applyScale(const ChartScale& scale) {
    if (!mXFrame) return;
    mXFrame->scaleCustom(scale.firstPeriod, scale.lastPeriod);
    mYFrame->scaleCustom(scale.minValue, scale.maxValue);
}

void ChartArea::onScroll(const ChartGridEvent& event) {
    if (!mXFrame) return;
    if (isScalable()) mXFrame->shift(event.shiftX);  // the converters of all areas ask for their repaint
    const bool isDragged = event.target() == static_cast<base::EventDispatcher*>(mCanvas.get());
    if (isDragged && !mAutoscaleVertically && event.shiftY != 0) mYFrame->shift(event.shiftY * mYFrame->unit());
}

// ---- Orders

std::string_view ChartArea::newOrderMarketSide() const {
    return mMainHistory && mMainHistory->getPriceType() == prices::PriceType::ASK ? "buy" : "sell";
}

void ChartArea::openMarketOrderDialog() { openOrderDialog("Market", 0); }

// The value under the cursor of an indicator or volume area is no price.
void ChartArea::openEntryOrderDialog() {
    const auto* cursor = mCanvas->crossCursor();
    if (cursor && mIsPriceArea) openOrderDialog("Entry", cursor->getCurrentRate());
}

void ChartArea::openOrderDialog(std::string_view kind, double rate) {
    if (mFinalized || !mMainHistory || !mCanvas->isTradingEnabled() || !mControl.hostApplication()) return;
    if (auto* dialogs = mControl.hostApplication()->dialogsManager())
        dialogs->showCreateOrder(kind, newOrderMarketSide(), mMainHistory->getInstrument()->getName(), rate);
}

}  // namespace chart
