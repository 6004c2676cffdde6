/*
 * Brings up the chart library for a host and creates chart controls once its texts are there.
 * Construction builds the options and the shared component; `initialize` then registers the
 * options, looks for the texts and applies the colour scheme. The completion event is raised
 * whether or not the texts were found.
 */
#include "chart/control/ChartControlModule.h"

#include "chart/host/ChartsBundle.h"
#include "chart/host/ChartsCommonResourceId.h"
#include "chart/host/DefaultApplication.h"
#include "chart/options/ChartOptions.h"
#include "chart/options/ColorSchemeManager.h"

namespace chart {

ChartControlModule::ChartControlModule(const base::Ports& ports, base::LocalStore& stores,
                                       std::shared_ptr<ITradingApplication> host,
                                       prices::ITransportStatusListener* transportListener)
    : mOptions(std::make_shared<ChartOptions>(stores)),
      mComponent(std::make_shared<ChartComponent>(ports, host ? host : std::make_shared<DefaultApplication>(),
                                                  transportListener)) {}

// Defined here because the header only declares ColorSchemeManager, and the unique_ptr needs the
// complete type to delete it.
ChartControlModule::~ChartControlModule() = default;

void ChartControlModule::initialize() {
    const auto& resources = mComponent->ports().resources;
    // After a failure the next call runs this block again; after a success it is skipped, so no
    // second completion event is raised from here.
    if (!mInitialized) {
        mOptions->registerOptions(resources);
        loadResources();
    }
    // Must exist before the next call, which dereferences it.
    mColorSchemeManager = std::make_unique<ColorSchemeManager>(resources);
    loadDefaultColorScheme();
}

std::unique_ptr<ChartControlImpl> ChartControlModule::createControl(HScrollableRule::Formatter horzFormatter,
                                                                    VScrollableRule::Formatter vertFormatter,
                                                                    bool wrap) {
    if (!mInitialized) return nullptr;
    return std::make_unique<ChartControlImpl>(std::move(horzFormatter), std::move(vertFormatter), wrap);
}

void ChartControlModule::loadDefaultColorScheme() { mColorSchemeManager->applyDefault(); }

// The chart's bundle is read at start-up together with all other texts, so it is enough to see that it is there.
void ChartControlModule::loadResources() {
    if (ChartsBundle::getString(ChartsCommonResourceId::StrIndicatorSourceLoading))
        onResourcesCompleted();
    else
        dispatch(base::Event(COMPLETE));
}

void ChartControlModule::onResourcesCompleted() {
    // Set before the event, so that a listener can already call `createControl`.
    mInitialized = true;
    dispatch(base::Event(COMPLETE));
}

}  // namespace chart
