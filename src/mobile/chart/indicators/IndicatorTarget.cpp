#include "mobile/chart/indicators/IndicatorTarget.h"

#include <algorithm>

#include "base/LocalizedText.h"
#include "chart/control/ChartControl.h"
#include "chart/elements/indicators/IndicatorElement.h"
#include "chart/elements/manager/ChartIndicatorCollection.h"
#include "indicators/registry/IndicatorFactory.h"
#include "mobile/chart/screen/ChartViewController.h"

namespace mobile {

namespace {

using chart::IndicatorConfig;

// True also for the indicator itself.
bool dependsOn(const IndicatorConfig& config, const IndicatorConfig& source) {
    for (const auto* link = &config; link; link = link->dataSource ? link->dataSource->indicator.get() : nullptr) {
        if (link->compare(source)) return true;
    }
    return false;
}

// The chart keeps and changes the configurations that it is given.
chart::IndicatorConfigs copiesOf(const chart::IndicatorConfigs& configs) {
    return chart::IndicatorConfigCollection(configs).items();
}

}  // namespace

IndicatorTarget::IndicatorTarget(std::shared_ptr<ChartViewController> chart)
    : mChart(std::move(chart)), mHistory(mChart->control().getHistory()) {}

std::string IndicatorTarget::symbol() const { return mHistory->getInstrument()->getName(); }

chart::IndicatorConfigs IndicatorTarget::indicators() const {
    return mChart->isAttached() ? mChart->indicators().indicators() : chart::IndicatorConfigs();
}

bool IndicatorTarget::isRunning(const IndicatorConfig& config) const {
    return mChart->isAttached() && mChart->indicators().findIndicator(config);
}

// ---- sources

void IndicatorTarget::adopt(IndicatorConfig& config) const {
    if (!config.sourceSymbol.empty()) config.sourceSymbol = symbol();
    const auto isStored = [&](const auto& option) { return option.source.compare(*config.dataSource); };
    if (config.dataSource && std::ranges::any_of(sources(config, nullptr), isStored)) return;
    config.dataSource = chart::IndicatorDataSourceConfig::createDefault(
        *mHistory, *indicators::IndicatorFactory::findInCurrent(config.name));
}

std::vector<IndicatorSourceOption> IndicatorTarget::sources(const IndicatorConfig& config,
                                                            const IndicatorConfig* replaced) const {
    std::vector<indicators::IndicatorInstanceRef> instances;
    if (mChart->isAttached()) {
        instances = mChart->indicators().indicatorInstances();
        if (config.dataSource) createMissingSource(*config.dataSource, instances);
    }
    std::erase_if(instances, [replaced](const auto& instance) {
        return replaced && dependsOn(IndicatorConfig::createFromInstance(*instance), *replaced);
    });
    const auto required = indicators::IndicatorFactory::findInCurrent(config.name)->getRequiredSource();
    return IndicatorSourceOption::list(required, *mHistory, instances);
}

// Appends an indicator that is not on the chart, after its own source.
void IndicatorTarget::createMissingSource(const chart::IndicatorDataSourceConfig& wanted,
                                          std::vector<indicators::IndicatorInstanceRef>& instances) const {
    const auto& config = wanted.indicator;
    if (!config || !config->dataSource || !config->parameters || wanted.getHistory(mHistory, instances).history)
        return;
    createMissingSource(*config->dataSource, instances);
    const auto source = config->dataSource->getHistory(mHistory, instances).history;
    const auto profile = indicators::IndicatorFactory::getInst().findIndicator(config->name);
    if (!source || !profile) return;
    auto instance = profile->createInstance(source, mChart->control().brelixHost(), *config->parameters);
    if (instance) instances.push_back(*instance);
}

// ---- changes

std::string IndicatorTarget::refusalOf(const IndicatorConfig& config) const {
    if (const auto& error = mChart->indicators().lastError()) return error->text;
    return base::localizedText(isRunning(config) ? "MsgIndicatorOutputInUse" : "MsgIndicatorNoSource",
                               {config.name});
}

chart::IndicatorConfigs IndicatorTarget::withMissingSources(const chart::IndicatorConfigs& configs) const {
    auto all = copiesOf(configs);
    for (const auto& config : configs) {
        const auto* link = config.get();
        while (link->dataSource && link->dataSource->indicator) {
            link = link->dataSource->indicator.get();
            const auto isSame = [link](const auto& each) { return each->compare(*link); };
            if (isRunning(*link) || std::ranges::any_of(all, isSame)) continue;
            all.push_back(link->clone());
            all.back()->showLegend = true;
        }
    }
    return all;
}

IndicatorTarget::Refusal IndicatorTarget::add(const chart::IndicatorConfigs& configs) {
    if (!mChart->isAttached() || configs.empty()) return {};
    auto& collection = mChart->indicators();
    auto failedBefore = collection.indicatorsWithErrors();
    collection.addIndicators(withMissingSources(configs));
    collection.setIndicatorsWithErrors(std::move(failedBefore));
    mChart->saveElements();
    mChart->control().invalidate();
    const auto refused = std::ranges::find_if(configs, [this](const auto& config) { return !isRunning(*config); });
    return refused == configs.end() ? Refusal() : refusalOf(**refused);
}

IndicatorTarget::Refusal IndicatorTarget::replace(const IndicatorConfig& old, const IndicatorConfig& replacement) {
    if (!mChart->isAttached()) return {};
    mChart->saveElements();
    const auto stored = mChart->elementsConfig();
    if (!stored) return {};
    const bool shown = stored->showIndicators;  // the list page's switch; replacing turns it on
    auto refusal = tryToReplace(old, replacement);
    stored->showIndicators = shown;
    return refusal;
}

IndicatorTarget::Refusal IndicatorTarget::tryToReplace(const IndicatorConfig& old,
                                                       const IndicatorConfig& replacement) {
    const auto stored = mChart->elementsConfig();
    auto& collection = mChart->indicators();
    const auto indicatorsBefore = copiesOf(collection.indicators());
    const auto drawingsBefore = stored->elementsBySymbol;
    const auto runningBefore = collection.indicatorElements().size();

    mChart->replaceIndicator(old, replacement.clone());
    if (isRunning(replacement) && collection.indicatorElements().size() >= runningBefore) return {};

    auto refusal = refusalOf(replacement);
    collection.deleteAll();
    collection.addIndicators(indicatorsBefore);
    stored->elementsBySymbol = drawingsBefore;
    mChart->setupElements();
    mChart->saveElements();
    return refusal;
}

void IndicatorTarget::remove(const chart::IndicatorConfigs& configs) {
    if (!mChart->isAttached()) return;
    mChart->indicators().deleteIndicators(configs);
    mChart->saveElements();
}

void IndicatorTarget::addToRecent(const chart::IndicatorConfigs& running) {
    if (!mChart->isAttached()) return;
    chart::IndicatorConfigs recent;
    for (const auto& config : running) {
        const auto element = mChart->indicators().findIndicator(*config);
        if (!element) continue;
        recent.push_back(config->clone());
        recent.back()->displayName = ChartElementsConfig::removeSymbol(element->instance()->getName(), symbol());
    }
    ChartViewController::chartsConfig().addRecentList(recent);
    mChart->saveElements();
}

}  // namespace mobile
