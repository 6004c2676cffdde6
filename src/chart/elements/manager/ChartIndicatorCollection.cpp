/*
 * Turns indicator configurations into running indicators and reads them back. A list is worked off
 * in passes: each configuration becomes an instance and then an element on the chart, or an entry
 * among the failed ones. The running part is read from the elements manager on each query, so
 * larger changes take that snapshot, alter it, and then remove or rebuild what differs. While the
 * indicators are hidden, the hidden list stands in for the running and failed ones in
 * `indicators`, which is why adding a list, replacing and editing first switch to showing.
 */
#include "chart/elements/manager/ChartIndicatorCollection.h"

#include <algorithm>
#include <ranges>
#include <utility>

#include "chart/elements/IElementChart.h"
#include "chart/elements/indicators/IndicatorElement.h"
#include "chart/frames/PriceUtils.h"
#include "indicators/registry/IndicatorFactory.h"
#include "stage/Component.h"

namespace chart {

namespace {

// Whether the indicator is computed on one of the sources, directly or through others.
bool isDependantOfAny(const IndicatorConfig& config, const IndicatorConfigs& sources) {
    // A configuration computed on prices has no source indicator and ends the search. If C is
    // computed on B and B on A, a list with only A matches C in the second step, because B is not
    // in the list but its source is. The configuration itself is not compared.
    const auto* source = config.dataSource ? config.dataSource->indicator.get() : nullptr;
    return source && (std::ranges::any_of(sources, [&](const auto& each) { return each->compare(*source); }) ||
                      isDependantOfAny(*source, sources));
}

// The source chain with the old indicator replaced.
IndicatorDataSourceConfig withSourceReplaced(IndicatorDataSourceConfig source, const IndicatorConfig& old,
                                             const IndicatorConfig& replacement) {
    // The chain ends at a source that is not an indicator.
    if (!source.indicator) return source;
    // Each step works on a clone, so configurations that refer to the old chain do not change.
    // With B computed on A, replacing A by X gives a clone of B whose source is a clone of X. The
    // search stops at the old indicator, because the replacement brings its own source.
    const bool isOld = source.indicator->compare(old);
    const auto parent = isOld ? replacement.clone() : source.indicator->clone();
    if (!isOld && parent->dataSource)
        parent->dataSource = withSourceReplaced(*parent->dataSource, old, replacement);
    source.indicator = parent;
    return source;
}

}  // namespace

// What one call of `addIndicators` has made so far.
struct ChartIndicatorCollection::Batch {
    struct NewArea {
        IElementArea* area;
        double storedHeight;  // 0 if unknown
    };
    IndicatorConfigs result;
    std::vector<NewArea> areas;
};

void ChartIndicatorCollection::setShowIndicators(bool show) {
    if (show == mShowIndicators) return;
    if (!show) {
        // The snapshot must be taken before deleteAll, which also clears the failed
        // configurations. They become part of the hidden list and are tried again when the
        // indicators are shown.
        mHiddenIndicators = indicators();
        deleteAll();
    }
    // Set before addIndicators, which calls this method again and must find nothing left to do.
    // The exchange empties the hidden list first, because `indicators` would otherwise return it
    // instead of the running ones.
    mShowIndicators = show;
    if (show && mHiddenIndicators) addIndicators(*std::exchange(mHiddenIndicators, {}));
}

bool ChartIndicatorCollection::hasIndicators() const {
    return (mHiddenIndicators && !mHiddenIndicators->empty()) || mChart.elementsManager().containsIndicators();
}

IndicatorConfigs ChartIndicatorCollection::indicators() const {
    if (mHiddenIndicators) return *mHiddenIndicators;
    IndicatorConfigs configs;
    for (const auto& element : indicatorElements())
        configs.push_back(IndicatorConfig::createFromElement(*element).clone());
    configs.insert(configs.end(), mErrorIndicators.begin(), mErrorIndicators.end());
    return configs;
}

std::vector<IndicatorElementRef> ChartIndicatorCollection::indicatorElements() const {
    return mChart.elementsManager().getIndicatorElements();
}

std::vector<indicators::IndicatorInstanceRef> ChartIndicatorCollection::indicatorInstances() const {
    std::vector<indicators::IndicatorInstanceRef> instances;
    for (const auto& element : indicatorElements()) instances.push_back(element->instance());
    return instances;
}

IndicatorElementRef ChartIndicatorCollection::findIndicator(const IndicatorConfig& config) const {
    for (const auto& element : indicatorElements()) {
        if (IndicatorConfig::createFromElement(*element).compare(config)) return element;
    }
    return nullptr;
}

// Unlike a list, a single indicator that fails leaves no trace here: the error goes to the caller,
// and neither mLastError nor the failed configurations change.
base::Result<IndicatorElementRef> ChartIndicatorCollection::addIndicator(
    indicators::IIndicator& indicator, prices::HistoryRef source, indicators::ParameterValueCollection parameters,
    IndicatorPlacement placement) {
    auto instance = indicator.createInstance(std::move(source), mChart.brelixHost(), std::move(parameters));
    if (!instance) return instance.error();
    return place(*instance, placement, nullptr);
}

IndicatorElementRef ChartIndicatorCollection::place(indicators::IndicatorInstanceRef instance,
                                                    const IndicatorPlacement& placement,
                                                    IndicatorConfigRef config) {
    auto element = std::make_shared<IndicatorElement>(std::move(instance));
    element->setLevelTagFactory(mLevelTagFactory);
    element->setShowLegend(placement.showLegend);
    element->setShowInBackground(placement.showInBackground);
    mChart.addIndicator(element, placement.area ? placement.area : mChart.getPriceArea(), placement.inNewArea,
                        false, placement.areaHeight);
    // Null for an indicator that was added singly, without a configuration.
    element->setConfig(std::move(config));
    return element;
}

IndicatorConfigs ChartIndicatorCollection::addIndicators(IndicatorConfigs configs) {
    // Comes before the reset of mLastError, because it may create the hidden list through this
    // same method, and an error from that must not be reported for the new list.
    setShowIndicators(true);
    mLastError.reset();
    // For C on B, B on A, and A on prices, in this order, the first pass creates A, the second B
    // and the third C. A list with the sources first needs one pass, and a pass that settles
    // nothing ends the loop.
    Batch batch;
    // An indicator waits for a later pass until its source runs.
    while (std::erase_if(configs, [&](const auto& config) { return tryCreate(config, batch); }) > 0) {
    }
    // The source may run on another server or symbol, so the next save must not lose its dependants.
    for (const auto& config : configs) {
        // The failed list also holds failures from earlier calls. Configurations that do not lead
        // back to any of them are dropped here.
        if (isDependantOfAny(*config, mErrorIndicators)) keepAsFailed(config, batch);
    }
    // The heights are set in one call, when all new areas exist.
    if (!batch.areas.empty()) mChart.setAreasHeight(heightsOf(batch));
    mChart.controlComponent().validateNow();
    mChart.pruneAreas();
    return batch.result;
}

// False while the source is not available.
bool ChartIndicatorCollection::tryCreate(const IndicatorConfigRef& config, Batch& batch) {
    const auto indicator = indicators::IndicatorFactory::getInst().findIndicator(config->name);
    // False keeps the configuration waiting. One with an unknown name or without a data source
    // therefore stays until the passes end.
    if (!indicator || !config->dataSource) return false;
    // Without a chart history nothing can be computed, so waiting for a later pass would not help.
    if (!mChart.getHistory()) {
        keepAsFailed(config, batch);  // the next save must not lose it
        return true;
    }
    // The running instances are read anew for each configuration, so one created a moment ago can
    // already serve as a source.
    const auto source = config->dataSource->getHistory(mChart.getHistory(), indicatorInstances());
    if (!source.history) return false;

    auto instance = indicator->createInstance(source.history, mChart.brelixHost(),
                                              config->parameters.value_or(indicator->getParameters().getValues()));
    // True takes the configuration off the waiting list although nothing runs. Its dependants then
    // never find their source and are kept as failed after the last pass.
    if (!instance) {
        mLastError = instance.error();
        config->displayName = config->name;
        keepAsFailed(config, batch);
        return true;
    }
    // Oscillators and indicators on volume open an area of their own. Others join the area of
    // their source indicator, so an average of an oscillator is drawn over that oscillator;
    // without a source indicator on the chart, they go to the price area.
    const bool inNewArea = indicator->getType() == indicators::IndicatorType::OSCILLATOR ||
                           config->dataSource->history.sourceId() == prices::HistoryInfo::SOURCE_VOLUME;
    const auto element = place(
        *instance,
        {config->showLegend, config->showInBackground, areaOf(source.instance), inNewArea, config->areaHeight},
        config);
    // The result gets a configuration read from the new element, whereas a failed one is passed on
    // as the same object.
    batch.result.push_back(IndicatorConfig::createFromElement(*element).clone());
    if (inNewArea) batch.areas.push_back({element->getArea(), config->areaHeight});
    return true;
}

// Follows the order in which the areas were made. Stored heights of 25 and 0 give 25 and the
// calculated height of the second area.
std::vector<double> ChartIndicatorCollection::heightsOf(const Batch& batch) const {
    std::vector<double> heights;
    for (const auto& [area, stored] : batch.areas)
        heights.push_back(stored != 0 ? stored : mChart.calcAreaPercentHeight(*area));
    return heights;
}

// Both lists share the object, and `indicators` hands out the same one. deleteIndicators relies on
// this when it looks for failed entries by pointer.
void ChartIndicatorCollection::keepAsFailed(const IndicatorConfigRef& config, Batch& batch) {
    mErrorIndicators.push_back(config);
    batch.result.push_back(config);
}

IElementArea* ChartIndicatorCollection::areaOf(const indicators::IndicatorInstanceRef& instance) const {
    const auto elements = indicatorElements();
    const auto found = std::ranges::find(elements, instance, &IndicatorElement::instance);
    return found == elements.end() ? nullptr : (*found)->getArea();
}

// While hidden, the new list replaces the hidden one; while shown, the indicators are added to
// those already running.
void ChartIndicatorCollection::setupIndicators(IndicatorConfigs configs) {
    if (mShowIndicators)
        addIndicators(std::move(configs));
    else
        mHiddenIndicators = std::move(configs);
}

IndicatorConfigs::iterator ChartIndicatorCollection::findEntry(IndicatorConfigs& configs,
                                                               const IndicatorConfig& wanted) {
    // Two configurations without a living element must not count as the same, hence the test for
    // null.
    const auto isSame = [element = wanted.element.lock()](const auto& config) {
        return element && config->element.lock() == element;
    };
    const auto isAlike = [&](const auto& config) {
        return wanted.compare(*config) && wanted.sourceSymbol == config->sourceSymbol;
    };
    // Goes from the strictest match to the loosest: the same element, then equal settings with the
    // same source symbol, then equal settings alone. The second step tells apart equal indicators
    // that differ only in their symbol. The result is the end if nothing matches.
    if (const auto same = std::ranges::find_if(configs, isSame); same != configs.end()) return same;
    if (const auto alike = std::ranges::find_if(configs, isAlike); alike != configs.end()) return alike;
    return std::ranges::find_if(configs, [&](const auto& config) { return wanted.compare(*config); });
}

void ChartIndicatorCollection::deleteIndicators(const IndicatorConfigs& configs) {
    // Works by what remains: each configuration given takes one entry out of the snapshot, so of
    // two equal indicators only one goes. Elements without an entry left are then removed.
    auto kept = indicators();
    for (const auto& config : configs) {
        if (const auto entry = findEntry(kept, *config); entry != kept.end()) kept.erase(entry);
    }
    const auto isKept = [&](const IndicatorElementRef& element) {
        return std::ranges::any_of(kept, [&](const auto& config) { return config->element.lock() == element; });
    };
    const auto elements = indicatorElements();
    // Goes backwards, so that dependants usually go before their sources. An element that has
    // already gone with its source's tree is skipped by the manager.
    for (const auto& element : elements | std::views::reverse) {
        if (!isKept(element)) mChart.elementsManager().removeIndicatorTree(element);
    }
    auto failed = mErrorIndicators;  // a copy, because `configs` may be that very list
    std::erase_if(failed, [&](const auto& config) {
        // A failed entry stays only if the same object is still among the kept ones and none of
        // its sources is being deleted.
        return std::ranges::count(kept, config) == 0 || isDependantOfAny(*config, configs);
    });
    mErrorIndicators = std::move(failed);
}

void ChartIndicatorCollection::deleteAll() {
    // A copy, because the removals change the manager's own list. Callers that want to build the
    // indicators again must read `indicators` before this.
    const auto elements = indicatorElements();
    for (const auto& element : elements | std::views::reverse)
        mChart.elementsManager().removeIndicatorTree(element);
    mErrorIndicators.clear();
}

void ChartIndicatorCollection::replaceIndicator(const IndicatorConfig& old, const IndicatorConfigRef& replacement) {
    setShowIndicators(true);
    auto configs = indicators();
    // If two equal averages run and the second is edited, the dependants stay with the first, so
    // their sources are not touched.
    const auto edited = findEntry(configs, old);
    // A dependant runs on the first of equal sources.
    const bool isSource =
        std::none_of(configs.begin(), edited, [&](const auto& each) { return old.compare(*each); });
    for (auto config = configs.begin(); config != configs.end(); ++config) {
        if (config == edited)
            *config = replacement;
        else if (isSource && (*config)->dataSource)
            (*config)->dataSource = withSourceReplaced(*(*config)->dataSource, old, *replacement);
    }
    // The changed list goes through the usual passes, so the replacement may also depend on an
    // indicator that stands later in the list. Failed configurations get another try.
    deleteAll();
    addIndicators(std::move(configs));
}

IndicatorElementRef ChartIndicatorCollection::editIndicator(IndicatorElementRef element, prices::HistoryRef source,
                                                            indicators::ParameterValueCollection parameters,
                                                            IndicatorPlacement placement) {
    setShowIndicators(true);
    mLastError.reset();
    // Created before anything is removed, so that a failure can return with the chart untouched.
    auto instance = element->instance()->getIndicator()->createInstance(std::move(source), mChart.brelixHost(),
                                                                        std::move(parameters));
    if (!instance) {
        mLastError = instance.error();
        return nullptr;
    }
    auto& manager = mChart.elementsManager();
    // The tree must be read while the dependants are still on the chart. It holds the elements, so
    // they can be used as patterns after the old indicator is gone.
    const auto dependants = manager.getChildren(*element->instance());
    if (!placement.area && !placement.inNewArea) placement.area = mChart.getPriceArea();
    // Null for a new area, so that the old area counts as left in any case.
    const auto* targetArea = placement.inNewArea ? nullptr : placement.area;
    manager.updateIndicator(targetArea, element);
    // When the indicator moves elsewhere, drawings left alone in its old area go too, except in
    // the price area.
    if (auto* oldArea = element->getArea(); oldArea && oldArea != targetArea) {
        const bool hasOnlyDrawings =
            !manager.isAreaHasIndicators(*oldArea) && !manager.getElements(*oldArea).empty();
        if (hasOnlyDrawings && oldArea != mChart.getPriceArea()) manager.removeAllElements(*oldArea);
        oldArea->invalidate();
    }
    const auto edited = place(*instance, placement, element->config());
    // Comes after `place`, because the dependants need the outputs of the new instance.
    recreateDependants(dependants, edited.get());
    return edited;
}

// A null source means that the indicator which they were computed on is gone.
void ChartIndicatorCollection::recreateDependants(const std::vector<IndicatorTreeNode>& dependants,
                                                  const IndicatorElement* source) {
    for (const auto& [old, children] : dependants) {
        // Tells which output of the old source was used; the same one is looked up in the new
        // source.
        const auto& info = old->instance()->source()->info();
        const auto history =
            source ? PriceUtils::lookupOutputHistory(*source->instance(), info.sourceType(), info.sourceSubId())
                   : nullptr;
        const auto recreated = history ? mChart.recreateIndicator(*old, old->getArea(), history) : nullptr;
        // The old element goes only after its successor has been made in the same area. With a
        // successor the removal is silent; without one, it also clears an area that has no
        // indicator left.
        mChart.elementsManager().removeIndicator(old, recreated != nullptr, !recreated);
        // A null source passes the failure down: if B cannot be created again, C computed on B is
        // removed as well.
        recreateDependants(children, recreated.get());
    }
}

}  // namespace chart
