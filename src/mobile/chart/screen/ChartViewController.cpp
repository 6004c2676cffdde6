#include "mobile/chart/screen/ChartViewController.h"

#include "chart/elements/ChartElementTypeRegistry.h"
#include "chart/elements/ElementEvent.h"
#include "chart/elements/ICustomizableChartElement.h"
#include "chart/elements/manager/ChartIndicatorCollection.h"
#include "chart/elements/settings/LineSettings.h"
#include "mobile/chart/host/MobileChartModule.h"
#include "mobile/chart/screen/ChartContainer.h"
#include "mobile/chart/tags/HorzLineTagFactory.h"
#include "stage/Events.h"

namespace mobile {

namespace {

std::string storedClassName(const chart::ChartElement& element) {
    return chart::ChartElementTypeRegistry::instance().getClassName(element.type());
}

// The settings of one of the trader's drawings; null for every other element.
std::shared_ptr<chart::IChartElementSettings> storableSettings(const chart::ChartElement& element) {
    const auto* customizable = dynamic_cast<const chart::ICustomizableChartElement*>(&element);
    if (!customizable || !chart::ChartElementTypeRegistry::instance().getClassByName(storedClassName(element)))
        return nullptr;
    auto settings = customizable->settings();
    const auto* line = dynamic_cast<const chart::LineSettingsBase*>(settings.get());
    return line && line->readOnly ? nullptr : settings;
}

}  // namespace

ChartViewController::ChartViewController(std::string viewId, std::shared_ptr<ChartContainer> container)
    : mViewId(std::move(viewId)), mContainer(std::move(container)), mControl(mContainer->chartControl()) {}

ChartViewController::~ChartViewController() = default;

ChartElementsConfig& ChartViewController::chartsConfig() { return MobileChartModule::instance().store().config(); }

std::shared_ptr<ChartViewElementsConfig> ChartViewController::elementsConfig() const {
    return chartsConfig().getViewElements(mViewId);
}

void ChartViewController::initialize() {
    BaseController::initialize();
    mControl->validateNow();
    mControl->dispatch(base::Event(ChartContainer::CHART_ATTACH));
    mAttached = true;
    mIndicators = std::make_unique<chart::ChartIndicatorCollection>(*mControl);
    mIndicators->deleteAll();
    mIndicators->setLevelTagFactory(std::make_shared<HorzLineTagFactory>(0, 1));

    mSubscriptions += mControl->subscribe(ChartContainer::CHART_ATTACH, [this](base::Event&) { detach(); });
    mSubscriptions += mControl->subscribe(chart::ElementEvent::CREATED, [this](base::Event&) {
        saveElements();
        dispatchChartChanged();
    });
    // A drag changes the settings that a drawing shares with its record.
    mSubscriptions += mControl->subscribe(stage::mouseMove,
                                          [](base::Event&) { MobileChartModule::instance().store().saveSoon(); });
}

void ChartViewController::finalize() {
    detach();
    BaseController::finalize();
}

void ChartViewController::detach() {
    saveElements();
    if (mAttached) mControl->setState(chart::ChartState::DEFAULT);
    mAttached = false;
    mSubscriptions.clear();
}

// ---- restoring

void ChartViewController::setupElements() {
    if (!mAttached || !mControl->instrument()) return;
    removeDrawings();
    const auto symbol = mControl->instrument()->getName();
    if (std::exchange(mSymbol, symbol) != symbol) restoreIndicators();
    if (const auto stored = elementsConfig()) {
        for (const auto& record : stored->getElementsForSymbol(symbol)) restoreDrawing(record);
    }
    mControl->invalidate();
}

void ChartViewController::reloadElements() {
    if (!mAttached) return;
    mSymbol.reset();
    setupElements();
    MobileChartModule::instance().store().saveSoon();
}

void ChartViewController::removeDrawings() {
    auto& elements = mControl->elementsManager();
    for (const auto& element : elements.getAllElements()) {
        if (storableSettings(*element) && element->area()) elements.removeElement(*element->area(), element);
    }
}

void ChartViewController::restoreIndicators() {
    const auto stored = elementsConfig();
    mIndicators->setShowIndicators(!stored || stored->showIndicators);
    mIndicators->deleteAll();
    if (stored) mIndicators->setupIndicators(stored->indicators.items());
    mContainer->commitChartLabel();
}

void ChartViewController::restoreDrawing(const ChartElementMetaData& record) {
    const auto create = chart::ChartElementTypeRegistry::instance().getClassByName(record.className);
    auto* area = findArea(record);
    if (!create || !area) return;
    const auto element = create();
    dynamic_cast<chart::ICustomizableChartElement&>(*element).setSettings(record.settings);
    element->setName(record.name);
    mControl->elementsManager().addElement(*area, element);
}

chart::ChartArea* ChartViewController::findArea(const ChartElementMetaData& record) const {
    if (record.areaName.empty() || !record.isIndicatorBased) return mControl->getPriceArea();
    for (auto* area : mControl->getAreas()) {
        if (area->areaName() == record.areaName) return area;
    }
    return nullptr;
}

// ---- saving

void ChartViewController::saveElements() {
    if (!mAttached || !mSymbol) return;
    mControl->setState(chart::ChartState::DEFAULT);
    auto stored = elementsConfig();
    if (!stored) stored = std::make_shared<ChartViewElementsConfig>();
    stored->indicators = chart::IndicatorConfigCollection(mIndicators->indicators());
    stored->setElementsForSymbol(*mSymbol, collectDrawings(*stored));
    chartsConfig().setViewElements(mViewId, stored);
    mContainer->commitChartLabel();
    MobileChartModule::instance().store().saveSoon();
}

ChartViewElementsConfig::Records ChartViewController::collectDrawings(const ChartViewElementsConfig& stored) const {
    ChartViewElementsConfig::Records records;
    const auto add = [&records](ChartElementMetaData record) {
        if (std::ranges::find(records, record.settings, &ChartElementMetaData::settings) == records.end())
            records.push_back(std::move(record));
    };
    for (const auto& element : mControl->elementsManager().getAllElements()) {
        const auto settings = storableSettings(*element);
        if (!settings) continue;
        const auto* area = static_cast<const chart::ChartArea*>(element->area());
        ChartElementMetaData record;
        record.className = storedClassName(*element);
        record.settings = settings;
        record.name = element->getName();
        record.isIndicatorBased = area && area->areaType() == chart::ChartAreaType::Indicator;
        record.areaName = record.isIndicatorBased ? area->areaName() : *mSymbol;
        add(std::move(record));
    }
    // The drawings of an indicator that is hidden, or could not be created, return with its area.
    for (const auto& record : stored.getElementsForSymbol(*mSymbol)) {
        if (!findArea(record)) add(record);
    }
    return records;
}

// ---- what the chart menu switches

bool ChartViewController::showIndicators() const {
    const auto stored = elementsConfig();
    return !stored || stored->showIndicators;
}

void ChartViewController::setShowIndicators(bool show) {
    if (!mAttached) return;
    saveElements();  // while the areas of the indicators still exist
    if (const auto stored = elementsConfig()) stored->showIndicators = show;
    mIndicators->setShowIndicators(show);
    mContainer->commitChartLabel();
    if (show && mSymbol) setupElements();
}

void ChartViewController::setPriceType(prices::PriceType type) {
    mPriceType = type;
    if (mAttached && mSymbol) mControl->setPriceType(type);
}

}  // namespace mobile
