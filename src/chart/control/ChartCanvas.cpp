#include "chart/control/ChartCanvas.h"

#include <algorithm>
#include <cmath>
#include <functional>

#include "base/ResourceManager.h"
#include "chart/axis/CrossCursor.h"
#include "chart/axis/Grid.h"
#include "chart/control/ChartControl.h"
#include "chart/control/LegendText.h"
#include "chart/elements/indicators/IndicatorElement.h"
#include "chart/host/ChartDisplayEvent.h"
#include "chart/host/ChartHistoryEvent.h"
#include "chart/paint/IDataPainter.h"
#include "config/options/Options.h"
#include "indicators/contracts/IIndicatorInstance.h"
#include "indicators/outputs/IndicatorOutputGroupCandle.h"
#include "stage/Stage.h"
#include "stage/text/TextField.h"

namespace chart {

namespace {
base::Colour canvasBackgroundColor() {
    return config::Options::getUint(ChartOptionId::BackgroundColor, ChartCanvas::DEFAULT_BACKGROUND_COLOR);
}

double toolDisplayHeight(stage::DisplayObject& display) {
    if (const auto* field = dynamic_cast<const stage::TextField*>(&display)) return field->height();
    if (const auto* component = display.asComponent()) return component->preferredHeight();
    return display.paintedBounds().bottom();
}
}  // namespace

ChartCanvas::ChartCanvas(ChartArea& area)
    : mArea(area),
      mBody(*this, area.chartCtrl()->createTextOutputPainter()),
      mTail(*this, area.chartCtrl()->createTextOutputPainter()) {
    setPointerChildren(false);  // the controllers hit-test the elements, with a tolerance for fingers
    stackLayers();

    for (const auto type : {ChartDisplayEvent::ELEMENT_ADDED, ChartDisplayEvent::ELEMENT_REMOVED}) {
        mSubscriptions += elementsManager().subscribe(type, [this, type](ChartDisplayEvent& event) {
            if (event.area == &mArea)
                setConverterRegistered(*event.element, type == ChartDisplayEvent::ELEMENT_ADDED);
            updateLabel();
        });
    }
    mSubscriptions += viewSettings().addListener([this](auto) { mPriceLines.update(); });
    mSubscriptions += config::Options::addOptionChangedListener([this](auto&) { invalidateDisplay(); });
    mSubscriptions += base::ResourceManager::instance().subscribe(base::ResourceManager::change,
                                                                  [this](auto&) { updateLabel(); });
}

ChartCanvas::~ChartCanvas() = default;

void ChartCanvas::stackLayers() {
    for (const auto& layer : {mTail.texts(), mBody.texts(), mTail.shape(), mBody.shape()})
        mElements->addChildAt(layer, 0);
    mElements->setGridLevel();
    auto gridLayer = stage::make<stage::DisplayObject>();
    mElements->addChildAt(gridLayer, 0);
    mGrid = std::make_unique<Grid>(*this, std::move(gridLayer));

    addChild(mElements);
    if (viewSettings().getBoolean(ChartViewSettings::SHOW_CURSOR)) {
        mCrossCursor = stage::make<CrossCursor>(*this);
        addChild(mCrossCursor);
    }
    addChild(mTradeElements);
    addChild(mLegend);
}

void ChartCanvas::createChildren() {
    alignLabel();
    updateLabel();
}

void ChartCanvas::beforeRemove() {
    mSubscriptions.clear();
    mInput.finalize();
    mMenu.finalize();
    mPriceLines.finalize();
    mGrid->finalize();
    for (const auto& rule : std::exchange(mRules, {})) {
        if (rule->ownerCanvas() == this) rule->finalize();
    }
    mConverterChange.end();
    if (mConverter) mConverter->finalize();
    for (const auto& surface : {mElements, mTradeElements}) surface->setConverter(nullptr);
    removeChildren();
    mCrossCursor.reset();
    mConverterRegistry.reset();
    mConverter.reset();
    mSeries.reset();
    mReady = false;
}

ChartControl* ChartCanvas::control() const { return mArea.chartCtrl(); }
ChartElementsManager& ChartCanvas::elementsManager() const { return mArea.elementChart().elementsManager(); }

void ChartCanvas::selectElement(std::shared_ptr<ChartElement> element) {
    elementsManager().selectElement(std::move(element), *this);
}

// ---- Series and frames

void ChartCanvas::setSeries(std::shared_ptr<ChartSeriesCollection> series, bool showHistory,
                            std::shared_ptr<XFrame> xframe, std::shared_ptr<YFrame> yframe) {
    mSeries = std::move(series);
    mShowHistory = showHistory;
    mReady = false;
    setFrames(std::move(xframe), std::move(yframe));
    dispatch(ChartHistoryEvent(ChartHistoryEvent::LOADED));
    updateLabel();
    mPriceLines.update();
}

void ChartCanvas::setFrames(std::shared_ptr<XFrame> xframe, std::shared_ptr<YFrame> yframe) {
    const auto& settings = viewSettings();
    const bool ownsWindow = mShowHistory && mArea.isMainPriceHistory();
    if (mConverter) mConverter->finalize();
    mConverter = std::make_shared<GridManager>(history(), xframe, std::move(yframe));
    mConverter->setCanModifyXFrame(ownsWindow);
    mConverter->setCellSize(settings.horzCellSize());
    mConverter->setWidth(static_cast<int>(width()));
    mConverter->setHeight(static_cast<int>(height()));
    mConverter->setHistoryExtendable(settings.isHistoryExtendable);
    for (const auto& surface : {mElements, mTradeElements}) surface->setConverter(mConverter);
    mConverterRegistry =
        std::make_unique<OverlayConverterRegistry>(mArea.isMainPriceHistory(), mConverter, history());
    for (const auto& element : elementsManager().getElements(mArea)) setConverterRegistered(*element, true);
    mConverterChange = mConverter->subscribe(GridManager::change, [this](auto&) { onConverterChange(); });
    if (ownsWindow) {
        xframe->setHistoryExtendable(settings.isHistoryExtendable);
        xframe->scale(1);
    }
    onConverterChange();
}

void ChartCanvas::setConverterRegistered(const ChartElement& element, bool registered) {
    if (!mConverterRegistry) return;
    using Registry = OverlayConverterRegistry;
    if (const auto* overlay = dynamic_cast<const PriceOverlayElement*>(&element)) {
        std::invoke(registered ? &Registry::registerOutput : &Registry::unregisterOutput, mConverterRegistry,
                    *overlay->history());
    } else if (const auto* indicator = dynamic_cast<const IndicatorElement*>(&element)) {
        std::invoke(registered ? &Registry::registerIndicatorOutputs : &Registry::unregisterIndicatorOutputs,
                    mConverterRegistry, *indicator->instance());
    }
}

const IConverter* ChartCanvas::overlayConverter(const prices::Instrument& instrument) const {
    return mConverterRegistry ? mConverterRegistry->find(instrument) : nullptr;
}

void ChartCanvas::onConverterChange() {
    control()->dispatch(base::Event(ChartControl::EVENT_ZOOMED));
    invalidateArea();
}

std::shared_ptr<prices::IHistory> ChartCanvas::history() const {
    return mSeries ? mSeries->mainHistory() : nullptr;
}

void ChartCanvas::setReady(bool ready) {
    mReady = ready;
    invalidateArea();
}

void ChartCanvas::zoomCustom(int bars) {
    if (!mConverter || !mConverter->isInitialized()) {
        mPendingZoom = bars;
        return;
    }
    mConverter->xscaleCustom(std::max(mConverter->xlast() - bars, 0), mConverter->xlast());
    fitChartVertically();
}

std::shared_ptr<indicators::IndicatorOutputGroupCandle> ChartCanvas::candleGroupOf(
    const indicators::IIndicatorInstance& instance) {
    for (const auto& group : instance.groups()) {
        if (auto candles = std::dynamic_pointer_cast<indicators::IndicatorOutputGroupCandle>(group)) return candles;
    }
    return nullptr;
}

std::shared_ptr<indicators::IIndicatorInstance> ChartCanvas::candleIndicator() const {
    if (!mSeries) return nullptr;
    for (const auto& element : mArea.indicatorElements()) {
        const auto& instance = element->instance();
        if (element->isVisible() && candleGroupOf(*instance) &&
            instance->source()->getInstrument()->getName() == history()->getInstrument()->getName())
            return instance;
    }
    return nullptr;
}

// ---- The full paint

void ChartCanvas::updateDisplayList(double width, double height) {
    if (!mReady || !mSeries) return;
    setClip(base::Rect{0, 0, width, height});
    paintBackground();
    applyLegendLook();
    if (!prepareConverter()) return;
    if (mConverter->xfirst() < ChartControl::PRELOAD_GAP) control()->extendHistoryLater();
    control()->overlayRegistry().extendHistory();

    mPaintedLength = history()->getLength();
    paintRulesAndGrid();
    mBody.begin(0, tailHead());
    mTail.begin(tailHead(), IDataPainter::toEnd);
    paintElements(true);
    mBody.paintPriceSeries();
    mTail.paintPriceSeries();
    paintElements(false);
    mTail.end();
    mBody.end();
    if (mCrossCursor) mCrossCursor->redraw();
}

void ChartCanvas::paintBackground() {
    Background wanted{{width(), height()}, canvasBackgroundColor(), {}, viewSettings().watermark};
    if (viewSettings().getBoolean(ChartViewSettings::SHOW_RULE_UNITS) && !isMainPriceArea())
        wanted.borderColor = config::Options::getUint(ChartOptionId::ScaleMarkColor, Rule::DEFAULT_MARKS_COLOR);
    if (wanted == mBackground) return;
    mBackground = std::move(wanted);

    auto& surface = graphics();
    surface.clear();
    surface.fill(mBackground.color);
    surface.rect(backgroundBox());
    surface.endFill();
    if (const auto& image = mBackground.watermark) {
        const auto size = image.picture ? image.picture->bounds.size()
                                        : stage::textMeasurer().image(image.name).value_or(base::Size{});
        surface.image({image,
                       {std::floor((width() - size.width) / 2 + 0.5),
                        std::floor((height() - size.height) / 2 + 0.5), size.width, size.height}});
    }
    if (!mBackground.borderColor) return;
    surface.stroke({.colour = *mBackground.borderColor, .crisp = true});
    for (const double y : {0.0, height() - 1}) {
        surface.moveTo({0, y});
        surface.lineTo({width(), y});
    }
}

bool ChartCanvas::prepareConverter() {
    if (width() < 1 || height() < 1) return false;  // a window of no width would lose its zoom
    mConverter->setWidth(static_cast<int>(width()));
    mConverter->setHeight(static_cast<int>(height()));
    if (!mConverter->isInitialized()) {
        mConverter->initialize();
        if (mPendingZoom != 0) zoomCustom(std::exchange(mPendingZoom, 0));
    }
    return true;
}

void ChartCanvas::paintRulesAndGrid() {
    mArea.getVRule()->recalcPriceLevels();
    mGrid->setYCoords(mArea.getVRule()->getYCoords());
    for (const auto& rule : mRules) {
        const bool isOwn = rule->ownerCanvas() == this;
        if (isOwn) rule->draw();
        if (auto* timeAxis = dynamic_cast<HScrollableRule*>(rule.get())) {
            if (!isOwn) timeAxis->updateXCoords();
            mGrid->setXCoords(timeAxis->getXCoords());
        }
    }
    mGrid->draw();
}

void ChartCanvas::paintElements(bool inBackground) {
    for (const auto& element : std::vector(elementsManager().getElements(mArea))) {
        if (!element->isVisible() || element->showInBackground() != inBackground) continue;
        if (element->type() == ElementType::INDICATOR) {
            mBody.paintIndicator(static_cast<const IndicatorElement&>(*element));
            mTail.paintIndicator(static_cast<const IndicatorElement&>(*element));
        } else if (element->type() == ElementType::PRICE_OVERLAY) {
            mBody.paintOverlay(static_cast<const PriceOverlayElement&>(*element));
            mTail.paintOverlay(static_cast<const PriceOverlayElement&>(*element));
        }
        element->draw();
    }
}

// ---- The history has changed

void ChartCanvas::postloadHistory(int prependedBars) {
    if (!mSeries) return;
    elementsManager().postloadHistory(mArea, prependedBars);
    mConverter->updateFrames();
    mConverterRegistry->recalcMainHistoryRange();
}

void ChartCanvas::postloadOverlayHistory(const PriceOverlayElement& overlay) {
    updateLabel();
    if (mConverterRegistry) mConverterRegistry->scaleOutputConverter(*overlay.history());
    invalidateDisplay();
}

void ChartCanvas::updateHistory() {
    dispatch(ChartHistoryEvent(ChartHistoryEvent::UPDATE));
    if (!mSeries || !mArea.visible()) return;
    updateLabel();
    if (!mReady || !mConverter->isReady()) return;
    if (history()->getLength() != mPaintedLength) return invalidateDisplay();

    mTail.begin(tailHead(), IDataPainter::toEnd);
    paintTailOfIndicators(true);
    mTail.paintPriceSeries();
    paintTailOfIndicators(false);
    for (const auto& overlay : mArea.overlayElements()) {
        mTail.paintOverlay(*overlay);
        overlay->draw();
    }
    mTail.end();
    mPriceLines.draw();
}

void ChartCanvas::paintTailOfIndicators(bool inBackground) {
    for (const auto& element : mArea.indicatorElements()) {
        if (!element->isVisible() || element->showInBackground() != inBackground) continue;
        mTail.paintIndicator(*element);
        element->update();
    }
}

// ---- Parts

bool ChartCanvas::crossCursorFixed() const { return !mCrossCursor || mCrossCursor->fixed(); }

void ChartCanvas::setCrossCursorFixed(bool fixed) {
    if (mCrossCursor) mCrossCursor->setFixed(fixed);
}

void ChartCanvas::addRule(std::shared_ptr<IRule> rule) {
    if (std::ranges::find(mRules, rule) == mRules.end()) mRules.push_back(std::move(rule));
}

void ChartCanvas::removeRule(const IRule& rule) {
    std::erase_if(mRules, [&](const auto& each) { return each.get() == &rule; });
}

base::Point ChartCanvas::pointer() const { return stage() ? globalToLocal(stage()->pointer()) : base::Point{}; }

void ChartCanvas::showSplash(std::optional<base::Point> point) {
    if (!mConverter) return;
    const base::Point local = point.value_or(pointer());
    ChartDisplayEvent event(ChartDisplayEvent::TOOLTIP_SHOW, true);
    event.location = localToGlobal(local);
    event.period = mConverter->barAt(local.x);
    dispatch(event);
}

// ---- Legend

void ChartCanvas::applyLegendLook() {
    StylableElement style;
    style.setStyleName(".chartLegend");
    mLegend->setLook({ChartLegend::getStyleObject(style),
                      {canvasBackgroundColor(), style.getStyle("backgroundAlpha").number()},
                      viewSettings().wrapLegendLabel ? std::optional(width() - mLegend->x()) : std::nullopt});
}

void ChartCanvas::updateLabel() {
    if (!control() || control()->isFinalized() || !isCreated()) return;
    applyLegendLook();
    mLegend->setEntries(composeLegend(*this, mLegend->look().format.colour));
}

base::Rect ChartCanvas::legendBounds() const {
    return {mLegend->x(), mLegend->y(), mLegend->textWidth(), mLegend->textHeight()};
}

void ChartCanvas::alignLabel() {
    const double left = getStyle("labelPaddingLeft").number();
    const auto& tool = mArea.topLeftToolDisplay();
    mLegend->setPosition(
        {left, tool ? tool->y() + toolDisplayHeight(*tool) + left : getStyle("labelPaddingTop").number()});
}

void ChartCanvas::alignScreenshotLabels(stage::DisplayObject* toolDisplay) {
    const double inset = getStyle("labelPaddingLeft").number();
    if (toolDisplay)
        toolDisplay->setX(inset);
    else
        mLegend->setY(inset);
}

bool ChartCanvas::hitIndicatorLabel(const IndicatorElement& element, double x, double y) const {
    return hitElementLabel(element.getName(), x, y);
}

base::Point ChartCanvas::getTooltipWindowDefaultLocation() const {
    return localToGlobal({mLegend->x(), DEFAULT_TOOLTIP_LOCATION_Y});
}

// ---- For the axes and the elements

IElementArea& ChartCanvas::elementArea() const { return mArea; }
std::shared_ptr<const base::IDateConverter> ChartCanvas::getDateConverter() const { return mArea.dateConverter(); }
bool ChartCanvas::isMainPriceArea() const { return mArea.isPriceArea() && mArea.isMainPriceHistory(); }
bool ChartCanvas::showsPrices() const { return mArea.isPriceArea(); }
bool ChartCanvas::isAutoscaleVertically() const { return mArea.isAutoscaleVertically(); }
std::shared_ptr<prices::IHistory> ChartCanvas::mainHistoryOutput() const { return mArea.mainHistoryOutput(); }
XFrame* ChartCanvas::timeFrame() const { return mArea.xframe(); }
HScrollableRule* ChartCanvas::timeRule() const { return mArea.getHRule(); }
VScrollableRule* ChartCanvas::priceRule() const { return mArea.getVRule(); }
VScrollableRule* ChartCanvas::overlayPriceRule() const { return mArea.overlayRule(); }
void ChartCanvas::invalidateArea() { mArea.invalidate(); }
ChartViewSettings& ChartCanvas::viewSettings() const { return owner().settings(); }
std::string ChartCanvas::horzTagTemplate() const { return owner().horzTagTemplate(); }
int ChartCanvas::widestPriceLabel() const { return owner().widestPriceLabel(); }
void ChartCanvas::onPriceLabelWidened() { owner().resizePriceAxes(); }
void ChartCanvas::invalidateChart() { owner().invalidate(); }
void ChartCanvas::fitChartVertically() { owner().fitVertically(); }
ChartControl& ChartCanvas::owner() const { return static_cast<ChartControl&>(mArea.elementChart()); }

}  // namespace chart
