#include "mobile/chart/host/MobileChartModule.h"

#include "base/Context.h"
#include "base/NumberText.h"
#include "base/ports/Loop.h"
#include "chart/elements/settings/IChartElementSettings.h"
#include "chart/options/ColorSchemeManager.h"
#include "config/options/OptionChangeEvent.h"
#include "config/options/OptionId.h"
#include "config/options/Options.h"
#include "mobile/chart/elements/MobileElements.h"
#include "mobile/chart/host/MobileChartControlImpl.h"
#include "mobile/chart/host/TradingApplicationWrapper.h"
#include "mobile/chart/tools/ChartTools.h"
#include "mobile/shell/OptionsController.h"
#include "mobile/shell/TradingApplication.h"
#include "prices/collection/CollectionManager.h"
#include "ui/controls/ControlCache.h"

namespace mobile {

using chart::ChartOptionId;
using config::OptionId;
using config::Options;

namespace {

struct ChartModuleSlot {
    std::unique_ptr<MobileChartModule> module;
};

auto& chartModuleSlot() { return base::Context::current().get<ChartModuleSlot>().module; }

// Drawings are two pixels wide unless the trader has chosen another width.
void widenDefaultLines() {
    for (const auto* option :
         {"chartsRegularLineWidth", "chartsHorzLineWidth", "chartsVertLineWidth", "chartsFibLevelLineWidth",
          "chartsFibTrendLineWidth", "chartsRectBorderWidth", "chartsEllipseBorderWidth"}) {
        const auto before = Options::getDefaultValue(option);
        const bool unchanged = Options::getValue(option) == before;
        Options::setDefaultValue(option,
                                 before.kind() == base::Value::Kind::integer ? base::Value(2) : base::Value(2.0));
        if (unchanged) Options::resetValue(option);
    }
}

void setTouchChartOptions() {
    constexpr int solid = 0, dotted = 2;
    const auto font = "VerdanaEmbedded; " + base::toText(HorzLineTagFactory::fontSize()) + "; Regular";
    for (const auto option :
         {ChartOptionId::TextFont, ChartOptionId::LabelTextFont, ChartOptionId::ElementLabelTextFont})
        Options::setValue(option, font);
    for (const auto option :
         {ChartOptionId::DynamicCrossCursor, ChartOptionId::ShowHighLine, ChartOptionId::ShowLowLine})
        Options::setValue(option, false);
    Options::setValue(ChartOptionId::GridLineStyle, dotted);
    Options::setValue(ChartOptionId::HorzCellSize, 80);
    Options::setValue(ChartOptionId::VertCellSize, 60);
    Options::setValue(ChartOptionId::ScaleMarkColor, 0);
    Options::setValue(ChartOptionId::MarketPriceLineStyle, solid);
}

}  // namespace

MobileChartModule& MobileChartModule::instance() {
    auto& module = chartModuleSlot();
    if (!module) {
        module = std::make_unique<MobileChartModule>(TradingApplication::instance(),
                                                     std::make_shared<TradingApplicationWrapper>());
    }
    return *module;
}

MobileChartModule* MobileChartModule::existing() { return chartModuleSlot().get(); }

void MobileChartModule::destroy() { chartModuleSlot().reset(); }

MobileChartModule::MobileChartModule(TradingApplication& application,
                                     std::shared_ptr<TradingApplicationWrapper> host)
    : ChartControlModule(application.ports(), application.options().stores(), host),
      mHost(std::move(host)),
      mStore(application) {
    registerChartElements();
    registerChartTools();
    mSubscriptions += Options::addOptionChangedListener([this](auto& event) { onOptionChanged(event.optionId()); });
}

MobileChartModule::~MobileChartModule() { unbind(); }

// Histories, transport and date converter all refer to the data model, which ends with its session.
void MobileChartModule::unbind() {
    if (const auto histories = std::exchange(mHistories, nullptr)) histories->clear();
    component().finalize();
    component().setDateConverter(nullptr);
    prices::Period::setDateConverter(nullptr);
    mBareTransport.reset();
    mHost->bind(nullptr);
}

void MobileChartModule::bindToSession(net::ITradingSession* session) {
    unbind();
    component().setUseTradingSessionTransport(true);
    mHost->bind(session);
}

void MobileChartModule::bindToTransport(std::shared_ptr<prices::ITransport> transport, model::FXDataModel& model) {
    unbind();
    mBareTransport = std::move(transport);
    component().setUseTradingSessionTransport(false);
    mHost->bindToModel(&model);
}

void MobileChartModule::initialize() {
    const bool first = !isInitialized();
    ChartControlModule::initialize();
    if (first) widenDefaultLines();
    component().bindTransport(mBareTransport);
    if (mHistories) mHistories->clear();
    mHistories = std::make_shared<prices::CollectionManager>(component().ports().loop, component().transport(),
                                                             component().quoteSource());
    applyWeekendMode();
    setTouchChartOptions();
}

std::unique_ptr<chart::ChartControlImpl> MobileChartModule::createControl(
    chart::HScrollableRule::Formatter horzFormatter, chart::VScrollableRule::Formatter vertFormatter, bool) {
    auto result = std::make_unique<MobileChartControlImpl>(std::move(horzFormatter), std::move(vertFormatter));
    result->control()->setHostApplication(mHost);
    result->control()->setCollectionManager(mHistories);
    return result;
}

void MobileChartModule::loadDefaultColorScheme() {
    colorSchemeManager()->applyByName(Options::getString(OptionId::ChartColorScheme));
}

void MobileChartModule::onOptionChanged(std::string_view option) {
    if (option == OptionId::ChartWeekendDataMode) applyWeekendMode();
    if (option != OptionId::ChartColorScheme || !colorSchemeManager()) return;
    colorSchemeManager()->applyByName(Options::getString(option), true);
    mSchemeChange = component().ports().loop.nextFrame([this] { resetDrawingsToScheme(); });
}

void MobileChartModule::applyWeekendMode() {
    if (!mHistories) return;
    mHistories->setWeekendDataMode(
        prices::weekendDataModeFromCode(Options::getInt(OptionId::ChartWeekendDataMode)));
}

void MobileChartModule::resetDrawingsToScheme() {
    ui::ControlCache::instance().clear();
    colorSchemeManager()->applyByName(Options::getString(OptionId::ChartColorScheme), true);
    for (const auto& [viewId, view] : mStore.config().views()) {
        for (const auto& [symbol, records] : view->elementsBySymbol) {
            for (const auto& record : records) {
                record.settings->loadFactoryDefaults();
                record.settings->saveDefaults();
            }
        }
    }
    mStore.save();
}

}  // namespace mobile
