/*
 * Adapts the chart library to touch and ties it to one source of prices at a time. A binding call
 * first undoes the binding before, then hands the host a session or a bare data model;
 * `initialize` then binds the transport, builds new histories and writes the touch options.
 * Controls created later receive the host and those histories. Option and language changes arrive
 * through listeners set up in the constructor. Drawings live in the store, which is saved whenever
 * the shared chart is released. The order is therefore bind, initialize, create controls.
 */
#include "mobile/chart/host/MobileChartModule.h"

#include "base/Context.h"
#include "base/LocalizedText.h"
#include "base/Loop.h"
#include "base/NumberText.h"
#include "base/ResourceManager.h"
#include "chart/elements/settings/IChartElementSettings.h"
#include "chart/labels/LabelFormatter.h"
#include "chart/options/ColorSchemeManager.h"
#include "config/options/OptionChangeEvent.h"
#include "config/options/OptionId.h"
#include "config/options/Options.h"
#include "indicators/news/EconomicCalendarIndicator.h"
#include "indicators/registry/IndicatorFactory.h"
#include "mobile/chart/elements/MobileElements.h"
#include "mobile/chart/host/MobileBrelixHost.h"
#include "mobile/chart/host/MobileChartControlImpl.h"
#include "mobile/chart/host/MobileTextOutputPainter.h"
#include "mobile/chart/host/TradingApplicationWrapper.h"
#include "mobile/chart/tags/HorzLineTagFactory.h"
#include "mobile/chart/tools/ChartTools.h"
#include "mobile/shell/OptionsController.h"
#include "mobile/shell/TradingApplication.h"
#include "prices/ChartKernelBundle.h"
#include "prices/collection/CollectionManager.h"
#include "stage/styles/ByDevice.h"
#include "ui/controls/ControlCache.h"

namespace mobile {

using chart::ChartOptionId;
using config::OptionId;
using config::Options;

namespace {

struct ChartModuleSlot {
    std::unique_ptr<MobileChartModule> module;
};

// The module lives in a slot of the current context, which `instance`, `existing` and `destroy`
// share. An empty slot means that no module has been built, or that it has been destroyed.
auto& chartModuleSlot() { return base::Context::current().get<ChartModuleSlot>().module; }

// An option that the trader has not changed takes the new default.
void replaceChartDefault(std::string_view option, const base::Value& value) {
    // Compare before the default is replaced, because the test needs the old one. A value that the
    // trader set to exactly the old default also counts as unchanged and moves to the new one.
    const bool unchanged = Options::getValue(option) == Options::getDefaultValue(option);
    Options::setDefaultValue(option, value);
    if (unchanged) Options::resetValue(option);
}

std::string chartTagFont() {
    return std::string(HorzLineTagFactory::fontName) + "; " + base::toText(HorzLineTagFactory::fontSize()) +
           "; Regular";
}

void replaceChartDefaults() {
    for (const auto* option :
         {"chartsRegularLineWidth", "chartsHorzLineWidth", "chartsVertLineWidth", "chartsFibLevelLineWidth",
          "chartsFibTrendLineWidth", "chartsRectBorderWidth", "chartsEllipseBorderWidth"}) {
        // The new width keeps the kind of the old default: an integer option gets 2, any other
        // gets 2.0.
        const bool isInteger = Options::getDefaultValue(option).kind() == base::Value::Kind::integer;
        replaceChartDefault(option, isInteger ? base::Value(2) : base::Value(2.0));
    }
    replaceChartDefault(ChartOptionId::LabelTextFont, chartTagFont());
    replaceChartDefault(ChartOptionId::ElementLabelTextFont, chartTagFont());
}

void registerCalendarIndicator() {
    auto& registry = indicators::IndicatorFactory::getInst();
    auto profile = std::make_shared<indicators::EconomicCalendarIndicator>();
    // This runs again after each language change and whenever the default scheme is loaded, so an
    // indicator that is already registered under the name is left in place.
    if (!registry.findIndicator(profile->getName())) registry.addIndicator(std::move(profile));
}

void applyDateTagFormat() {
    const int code = Options::getInt(OptionId::ChartDateTagFormat);
    // Code 0 gives "MM/DD" and code 1 gives "DD/MM"; any other code passes an empty format.
    chart::LabelFormatter::setDayMonthFormat(code == 0 ? "MM/DD" : code == 1 ? "DD/MM" : "");
}

// Unlike `replaceChartDefaults`, this sets the values themselves, and does so at every
// `initialize`, so whatever these options held before is overwritten.
void setTouchChartOptions() {
    constexpr int solid = 0, dotted = 2;
    Options::setValue(ChartOptionId::TextFont, chartTagFont());
    for (const auto option :
         {ChartOptionId::DynamicCrossCursor, ChartOptionId::ShowHighLine, ChartOptionId::ShowLowLine})
        Options::setValue(option, false);
    Options::setValue(ChartOptionId::GridLineStyle, dotted);
    Options::setValue(ChartOptionId::HorzCellSize, 80);
    Options::setValue(ChartOptionId::VertCellSize, stage::byDensity(30, 45, 60));
    Options::setValue(ChartOptionId::ScaleMarkColor, 0);
    Options::setValue(ChartOptionId::MarketPriceLineStyle, solid);
}

}  // namespace

// The slot is filled only after the constructor has returned. Until then `existing` gives null,
// and a call to `instance` from within the construction would start a second module, so
// constructor code must not use either.
MobileChartModule& MobileChartModule::instance() {
    auto& module = chartModuleSlot();
    if (!module) {
        module = std::make_unique<MobileChartModule>(TradingApplication::instance(),
                                                     std::make_shared<TradingApplicationWrapper>());
    }
    return *module;
}

MobileChartModule* MobileChartModule::existing() { return chartModuleSlot().get(); }

// What it releases may still ask for the module.
void MobileChartModule::destroy() {
    // Unbind while the slot is still filled. `reset` empties the slot before it deletes the
    // module, so during the destructor `existing` already returns null.
    if (auto* module = existing()) module->unbind();
    chartModuleSlot().reset();
}

// The base class is constructed before the members, so it receives `host` before `mHost` moves it
// away.
MobileChartModule::MobileChartModule(TradingApplication& application,
                                     std::shared_ptr<TradingApplicationWrapper> host)
    : ChartControlModule(application.ports(), application.options().stores(), host),
      mHost(std::move(host)),
      mStore(application) {
    prices::ChartKernelBundle::init(base::mainTextBundle);
    registerChartElements();
    registerChartTools();
    // Both listeners capture `this`. `mSubscriptions` is the last member declared and so the first
    // destroyed, before the store and the histories that the listeners use.
    mSubscriptions += Options::addOptionChangedListener([this](auto& event) { onOptionChanged(event.optionId()); });
    mSubscriptions += base::ResourceManager::instance().subscribe(base::ResourceManager::change,
                                                                  [this](base::Event&) { onLocaleChanged(); });
}

// Covers a module that is destroyed without `destroy`. After `destroy` it is a second pass, with
// the histories and the bare transport already null.
MobileChartModule::~MobileChartModule() { unbind(); }

// Histories, transport and date converter all refer to the data model, which ends with its session.
void MobileChartModule::unbind() {
    // The chart goes first, while the histories and the transport that it was created with still
    // exist. The member is set to null before `clear` runs, so code called from there finds no
    // histories in the module.
    releaseSharedChart();
    if (const auto histories = std::exchange(mHistories, nullptr)) histories->clear();
    mBareTransport.reset();
    mHost->bind(nullptr);
    component().bindTransport();  // without a session it only releases the one before
    component().setDateConverter(nullptr);
    // This converter is static and would outlive both the module and the session, so it is reset
    // separately from the component's.
    prices::Period::setDateConverter(nullptr);
}

// The page that has the chart saves its drawings.
void MobileChartModule::releaseSharedChart() {
    // The order matters: clearing the cache lets the page store its drawings, then the store lets
    // go of the live elements, and only then is it written, so the last changes are included.
    ui::ControlCache::instance().clear();
    mStore.forgetLiveElements();
    mStore.saveIfChanged();
}

void MobileChartModule::bindToSession(net::ITradingSession* session) {
    // Null is allowed and leaves the module unbound. `unbind` has also reset `mBareTransport`, so
    // the next `initialize` binds with a null transport and the component takes the session's.
    unbind();
    component().setUseTradingSessionTransport(true);
    mHost->bind(session);
}

void MobileChartModule::bindToTransport(std::shared_ptr<prices::ITransport> transport, model::FXDataModel& model) {
    unbind();
    // Assigned after `unbind`, which would otherwise reset it. It is kept until `initialize` hands
    // it to the component.
    mBareTransport = std::move(transport);
    component().setUseTradingSessionTransport(false);
    mHost->bindToModel(&model);
}

void MobileChartModule::initialize() {
    // Asked before the base class initializes, so that the defaults are replaced the first time
    // only and not at every new binding.
    const bool first = !isInitialized();
    ChartControlModule::initialize();
    if (first) replaceChartDefaults();
    // The transport must be bound before the histories are built, because they take the
    // component's transport and quote source in their constructor.
    component().bindTransport(mBareTransport);
    if (mHistories) mHistories->clear();
    mHistories = std::make_shared<prices::CollectionManager>(component().ports().loop, component().transport(),
                                                             component().quoteSource());
    // Needs the new histories: without them it returns at once.
    applyWeekendMode();
    applyDateTagFormat();
    setTouchChartOptions();
}

std::unique_ptr<chart::ChartControlImpl> MobileChartModule::createControl(
    chart::HScrollableRule::Formatter horzFormatter, chart::VScrollableRule::Formatter vertFormatter, bool) {
    // A control counts as having live quotes when the component has a quote source. Create it
    // after `initialize`, since before that `mHistories` is null and the control would be given no
    // histories.
    auto result = std::make_unique<MobileChartControlImpl>(std::move(horzFormatter), std::move(vertFormatter),
                                                           component().quoteSource() != nullptr);
    auto& control = *result->control();
    control.setBrelixHost(
        std::make_shared<MobileBrelixHost>(component().ports(), component().transport(), mHistories, &control));
    control.setTextOutputPainterFactory([] { return std::make_unique<MobileTextOutputPainter>(); });
    control.setHostApplication(mHost);
    control.setCollectionManager(mHistories);
    return result;
}

void MobileChartModule::loadDefaultColorScheme() {
    registerCalendarIndicator();  // before the scheme sets the colours of all indicators
    colorSchemeManager()->applyByName(Options::getString(OptionId::ChartColorScheme));
}

void MobileChartModule::onOptionChanged(std::string_view option) {
    // Earlier changes can be ignored, because `initialize` reads the weekend mode and the date
    // format itself.
    if (!isInitialized()) return;
    if (option == OptionId::ChartWeekendDataMode) applyWeekendMode();
    if (option == OptionId::ChartDateTagFormat) applyDateTagFormat();
    if (option == OptionId::ChartAscColor)
        Options::setValue(ChartOptionId::AscCandleColor, Options::getValue(option));
    if (option == OptionId::ChartDescColor)
        Options::setValue(ChartOptionId::DescCandleColor, Options::getValue(option));
    if (option != OptionId::ChartColorScheme || !colorSchemeManager()) return;
    colorSchemeManager()->applyByName(Options::getString(option), true);
    // The charts take the scheme at once, but the drawings are reset in the next frame, outside
    // the option's own notification, because the reset releases the shared chart.
    mSchemeChange = component().ports().loop.nextFrame([this] { resetDrawingsToScheme(); });
}

// The indicators are registered again with the texts of the new language, and then need their colours again.
void MobileChartModule::onLocaleChanged() {
    indicators::IndicatorFactory::reset();
    if (colorSchemeManager()) loadDefaultColorScheme();
}

void MobileChartModule::applyWeekendMode() {
    if (!mHistories) return;
    mHistories->setWeekendDataMode(
        prices::weekendDataModeFromCode(Options::getInt(OptionId::ChartWeekendDataMode)));
}

void MobileChartModule::resetDrawingsToScheme() {
    // Release first: the page saves its drawings as it goes, and doing so after the loop could put
    // the old colours back into the store.
    releaseSharedChart();
    colorSchemeManager()->applyByName(Options::getString(OptionId::ChartColorScheme), true);
    for (const auto& [viewId, view] : mStore.config().views()) {
        for (const auto& [symbol, records] : view->elementsBySymbol) {
            for (const auto& record : records) {
                // The scheme has to be applied before this loop, as the factory defaults are
                // loaded under it. The records are changed through their settings, so the store is
                // then saved without asking whether it changed.
                record.settings->loadFactoryDefaults();
                record.settings->saveDefaults();
            }
        }
    }
    mStore.save();
}

}  // namespace mobile
