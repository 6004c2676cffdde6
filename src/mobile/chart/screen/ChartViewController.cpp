#include "mobile/chart/screen/ChartViewController.h"

#include <algorithm>

#include "chart/elements/manager/ChartIndicatorCollection.h"
#include "mobile/chart/host/MobileChartModule.h"
#include "mobile/chart/screen/ChartContainer.h"
#include "mobile/chart/screen/ChartDrawings.h"
#include "mobile/chart/screen/ChartElementTaps.h"
#include "mobile/chart/tags/HorzLineTagFactory.h"
#include "mobile/chart/tools/MagnifyingGlass.h"
#include "mobile/chart/tools/MobileChartState.h"
#include "mobile/shell/MobileApplicationBase.h"
#include "mobile/shell/TradingApplication.h"
#include "stage/Events.h"
#include "stage/PopupManager.h"
#include "stage/Stage.h"
#include "ui/lists/EditModeEvent.h"

namespace mobile {

namespace {
void writeChartsSoon() { MobileChartModule::instance().store().saveSoon(); }
}  // namespace

ChartViewController::ChartViewController(std::string viewId, std::shared_ptr<ChartContainer> container)
    : mViewId(std::move(viewId)),
      mContainer(std::move(container)),
      mControl(mContainer->chartControl()),
      mIndicators(std::make_unique<chart::ChartIndicatorCollection>(*mControl)),
      mDrawings(std::make_unique<ChartDrawings>(*mControl)) {
    mIndicators->setLevelTagFactory(std::make_shared<HorzLineTagFactory>(0, 1));
}

ChartViewController::~ChartViewController() = default;

ChartElementsConfig& ChartViewController::chartsConfig() { return MobileChartModule::instance().store().config(); }

std::shared_ptr<ChartViewElementsConfig> ChartViewController::elementsConfig() const {
    return chartsConfig().getViewElements(mViewId);
}

ChartViewElementsConfig& ChartViewController::storedPart() {
    if (!elementsConfig()) chartsConfig().setViewElements(mViewId, std::make_shared<ChartViewElementsConfig>());
    return *elementsConfig();
}

// ---- taking and leaving the chart

void ChartViewController::initialize() {
    BaseController::initialize();
    mControl->validateNow();
    mControl->dispatch(base::Event(ChartContainer::CHART_ATTACH));
    mAttached = true;
    clearDrawings();  // those of the controller before
    mIndicators->deleteAll();
    mTaps = std::make_unique<ChartElementTaps>(*this);
    reserveStoredNames();
    listenToChart();
    listenToEditors();
}

// The function may outlive this controller.
void ChartViewController::reserveStoredNames() {
    mControl->elementsManager().setStoredNames([&control = *mControl, viewId = mViewId](std::string_view name) {
        const auto stored = chartsConfig().getViewElements(viewId);
        if (!stored || !control.instrument()) return false;
        const auto records = stored->getElementsForSymbol(control.instrument()->getName());
        return std::ranges::any_of(records, [&](const auto& each) { return !each.element && each.name == name; });
    });
}

void ChartViewController::listenToChart() {
    mSubscriptions += mControl->subscribe(ChartContainer::CHART_ATTACH, [this](base::Event&) { detach(); });
    // A drag changes the settings that a drawing shares with its record.
    mSubscriptions += mControl->subscribe(stage::mouseMove, [this](base::Event&) {
        if (const auto stored = elementsConfig(); stored && mSymbol && stored->elementsBySymbol.contains(*mSymbol))
            ChartDrawings::updateNames(stored->elementsBySymbol[*mSymbol]);
        writeChartsSoon();
    });
    mSubscriptions += mControl->subscribe(chart::ChartDisplayEvent::AREA_RESIZE, [this](base::Event&) {
        if (mSymbol) storeIndicators();
    });
    // A key may have deleted the selected element.
    mSubscriptions += mControl->subscribe(stage::keyUp, [this](base::Event&) {
        if (mControl->getState() == chart::ChartState::DEFAULT) storeElements();
    });
    // Escape ends a tool before it means "back". An open popup gets the key first, except the magnifying glass,
    // which belongs to the tool.
    auto& view = application().view();
    mSubscriptions += view.stage()->subscribe(stage::keyDown, [this, &view](stage::KeyEvent& event) {
        const bool hasTool = mControl->getState() != chart::ChartState::DEFAULT;
        if (event.key != stage::Key::escape || !hasTool || view.isLeftMenuOpened()) return;
        for (const auto& popup : view.stage()->popups().popups()) {
            if (!dynamic_cast<const MagnifyingGlass*>(popup.get())) return;
        }
        event.stopAtOnce();
        endTool();
    });
}

void ChartViewController::listenToEditors() {
    mSubscriptions += application().view().subscribe(ui::EditModeEvent::EDIT_ITEM_DONE, [this](base::Event&) {
        if (mSymbol) setupElements();
        writeChartsSoon();
    });
    mSubscriptions += application().view().subscribe(ui::EditModeEvent::EDIT_ALL_CHANGED, [this](base::Event&) {
        if (std::exchange(mSymbol, std::nullopt)) setupElements();
        writeChartsSoon();
    });
}

void ChartViewController::finalize() {
    if (std::exchange(mTaps, nullptr) && mAttached) {
        endTool();
        storeElements();
    }
    BaseController::finalize();
}

// A finalized controller has saved already, and the pages above it may have changed the configuration since.
void ChartViewController::detach() {
    finalize();
    mAttached = false;
    mSymbol.reset();
    mSubscriptions.clear();
}

void ChartViewController::endTool() {
    if (mControl->getState() == chart::ChartState::DEFAULT) return;
    mControl->setState(chart::ChartState::DEFAULT);
    dispatchChartChanged();
}

// ---- restoring

void ChartViewController::setupElements() {
    if (!mAttached || !mControl->instrument()) return;
    clearDrawings();
    if (mControl->getPriceType() != mPriceType) mControl->setPriceType(mPriceType);  // chosen during the load
    const auto symbol = mControl->instrument()->getName();
    if (std::exchange(mSymbol, symbol) != symbol) restoreIndicators();
    if (const auto stored = elementsConfig(); stored && stored->elementsBySymbol.contains(symbol))
        mDrawings->restore(stored->elementsBySymbol[symbol]);
    mControl->invalidate();
}

void ChartViewController::clearDrawings() {
    mDrawings->removeAll();
    chartsConfig().forgetLiveElements();
}

void ChartViewController::restoreIndicators() {
    const auto stored = elementsConfig();
    mIndicators->setShowIndicators(showIndicators());
    mIndicators->deleteAll();
    if (stored) mIndicators->setupIndicators(stored->indicators.items());
    mContainer->commitChartLabel();
}

// ---- saving

void ChartViewController::saveElements() {
    if (!mSymbol) return;
    endTool();
    storeElements();
}

void ChartViewController::releaseElements() {
    if (!mSymbol) return;
    if (MobileChartState::isDrawingTool(mControl->getState())) endTool();
    storeElements();
    mSymbol.reset();
    clearDrawings();
    mIndicators->deleteAll();
}

void ChartViewController::storeIndicators() {
    storedPart().indicators = chart::IndicatorConfigCollection(mIndicators->indicators());
    writeChartsSoon();
}

void ChartViewController::storeElements() {
    if (!mSymbol) return;
    storeIndicators();
    auto& records = storedPart().elementsBySymbol[*mSymbol];
    mDrawings->restore(records);  // on the areas of indicators that were created since the last time
    records = mDrawings->collect(records, *mSymbol);
    mContainer->commitChartLabel();
}

// ---- indicators and price type

void ChartViewController::replaceIndicator(const chart::IndicatorConfig& old,
                                           const chart::IndicatorConfigRef& replacement) {
    if (!mSymbol) return;
    setShowIndicators(true);
    const auto before = indicatorAreaNames();
    mIndicators->replaceIndicator(old, replacement);
    storedPart().renameAreas(before, indicatorAreaNames(), *mSymbol);
    storeIndicators();
    setupElements();
    mContainer->commitChartLabel();
}

std::vector<std::string> ChartViewController::indicatorAreaNames() const {
    std::vector<std::string> names;
    for (const auto* area : mControl->getAreas()) {
        if (area->areaType() == chart::ChartAreaType::Indicator) names.push_back(area->areaName());
    }
    return names;
}

bool ChartViewController::showIndicators() const {
    const auto stored = elementsConfig();
    return !stored || stored->showIndicators;
}

void ChartViewController::setShowIndicators(bool show) {
    if (!mAttached) return;
    saveElements();  // while the areas of the indicators still exist
    storedPart().showIndicators = show;
    writeChartsSoon();
    if (!mSymbol) return;
    mIndicators->setShowIndicators(show);
    setupElements();
    mContainer->commitChartLabel();
}

void ChartViewController::setPriceType(prices::PriceType type) {
    mPriceType = type;
    if (!mSymbol || mControl->getPriceType() == type) return;
    // The indicators are created again, and one that cannot run must stay stored.
    releaseElements();
    setupElements();
}

}  // namespace mobile
