// The indicators of ChartElementsManager. Their tree is not stored: each instance knows its source.
#include <algorithm>

#include "base/Context.h"
#include "chart/axis/VScrollableRule.h"
#include "chart/elements/IElementCanvas.h"
#include "chart/elements/indicators/IndicatorElement.h"
#include "chart/elements/manager/ChartElementsManager.h"
#include "chart/frames/IPeriodConverter.h"
#include "indicators/contracts/IIndicatorInstance.h"

namespace chart {

using indicators::IIndicatorInstance;

namespace {

// Holds the newest profile first, with no two of the same name and at most LAST_USED_COUNT of
// them.
struct LastUsedIndicators {
    std::vector<std::shared_ptr<const indicators::IIndicator>> profiles;

    // Profiles are compared by id, because a change of language makes new ones.
    void add(std::shared_ptr<const indicators::IIndicator> profile) {
        // Erasing before inserting moves a profile that is used again to the front: adding B to A,
        // B, C gives B, A, C. A call adds at most one entry, so one pop_back is enough to keep the
        // limit.
        std::erase_if(profiles, [&](const auto& other) { return other->getName() == profile->getName(); });
        profiles.insert(profiles.begin(), std::move(profile));
        if (profiles.size() > ChartElementsManager::LAST_USED_COUNT) profiles.pop_back();
    }
};

// Keeps the order of the elements. The cast is unchecked, so an element that reports INDICATOR
// must really be an IndicatorElement.
std::vector<IndicatorElementRef> indicatorsAmong(const std::vector<ElementRef>& elements) {
    std::vector<IndicatorElementRef> result;
    for (const auto& element : elements) {
        if (element->type() == ElementType::INDICATOR)
            result.push_back(std::static_pointer_cast<IndicatorElement>(element));
    }
    return result;
}

// Compares addresses, not settings, so two instances with equal parameters are still different
// sources. An instance without a source indicator matches nothing.
bool isComputedOn(const IIndicatorInstance& instance, const IIndicatorInstance& source) {
    return instance.sourceIndicator().get() == &source;
}

}  // namespace

void ChartElementsManager::addIndicator(IElementArea& area, IndicatorElementRef element) {
    element->setArea(area);
    element->instance()->update(false);
    addElement(area, element);
    base::Context::current().get<LastUsedIndicators>().add(element->instance()->getIndicator());
}

// An element that has no area or is no longer in the manager is left alone. Callers that walk a
// list taken earlier rely on this, because an earlier removal may already have taken some of its
// entries.
void ChartElementsManager::removeIndicator(IndicatorElementRef element, bool silent, bool areaElements) {
    auto* area = element->getArea();
    if (!area || !contains(*element)) return;
    remove(*area, element, silent);
    // If this was the last indicator of an area other than the price area, `areaElements` takes
    // the remaining elements with it, even in a silent removal. Otherwise only a removal that is
    // not silent checks whether the area is now empty.
    if (areaElements && !area->isPriceArea() && !isAreaHasIndicators(*area))
        removeAllElements(*area, false);
    else if (!silent)
        checkAreaEmpty(*area);
    releaseInstance(*element);
}

void ChartElementsManager::releaseInstance(const IndicatorElement& element) { element.instance()->release(); }

void ChartElementsManager::removeIndicatorTree(IndicatorElementRef element) {
    // The dependants are collected first, because they are found through elements that are still
    // in the manager: once a dependant is gone, those below it can no longer be reached.
    const auto dependants = getChildrenList(*element->instance());
    removeIndicator(element, false, true);
    for (const auto& dependant : dependants) removeIndicator(dependant, false, true);
}

// Only takes the old element out; the caller places its successor. The removal is silent and the
// target area is not checked, because the successor is about to go there.
void ChartElementsManager::updateIndicator(const IElementArea* targetArea, IndicatorElementRef element) {
    removeIndicator(element, true);
    if (auto* area = element->getArea(); area && area != targetArea) checkAreaEmpty(*area);
}

void ChartElementsManager::updateIndicatorsOutput(IElementArea& area) {
    for (const auto& instance : getIndicators(area)) instance->update(false);
    area.elementCanvas().updateLabel();
}

std::vector<IndicatorElementRef> ChartElementsManager::getIndicatorElements() const {
    return indicatorsAmong(mAllElements);
}

std::vector<std::shared_ptr<IIndicatorInstance>> ChartElementsManager::getIndicators(
    const IElementArea& area) const {
    std::vector<std::shared_ptr<IIndicatorInstance>> instances;
    for (const auto& element : indicatorsAmong(getElements(area))) instances.push_back(element->instance());
    return instances;
}

bool ChartElementsManager::containsIndicatorOutputs() const {
    for (const auto& element : getIndicatorElements()) {
        const auto& instance = *element->instance();
        // The visibility test is part of the loop condition, so a hidden element contributes no
        // outputs.
        for (int i = 0; element->isVisible() && i < instance.getOutputCount(); ++i) {
            if (!instance.getOutput(i)->isEmpty()) return true;
        }
    }
    return false;
}

// Gives one line for each output that is not empty, such as " Name: 55.2" with a leading space.
// The number is formatted as on the axis of the element's area, so elements without an area are
// skipped.
std::string ChartElementsManager::getIndicatorsDescription(int bar) const {
    std::string description;
    for (const auto& element : getIndicatorElements()) {
        if (!element->isVisible() || !element->getArea()) continue;
        const auto& formatter = *element->getArea()->getVRule()->labelFormatter();
        // `bar` is an index of the chart, while the outputs are read by the element's own period.
        const int period = element->periodConverter()->convertPeriod(bar);
        for (int i = 0; i < element->instance()->getOutputCount(); ++i) {
            const auto& output = *element->instance()->getOutput(i);
            if (output.isEmpty()) continue;
            // An output without data at this bar keeps its line, with nothing after the colon.
            const auto value = output.hasData(period) ? formatter.format(output.getTick(period)) : "";
            description += " " + output.getName() + ": " + value + "\n";
        }
    }
    return description;
}

// True only if the source indicator is itself on this chart.
bool ChartElementsManager::hasParent(const IIndicatorInstance& instance) const {
    return std::ranges::any_of(getIndicatorElements(),
                               [&](const auto& element) { return isComputedOn(instance, *element->instance()); });
}

bool ChartElementsManager::haveChildren(const IIndicatorInstance& instance) const {
    return !getChildren(instance).empty();
}

// Searches all elements again at each level and stops at an instance on which nothing is computed.
// The sources must therefore not form a circle.
std::vector<IndicatorTreeNode> ChartElementsManager::getChildren(const IIndicatorInstance& instance) const {
    std::vector<IndicatorTreeNode> children;
    for (const auto& element : getIndicatorElements()) {
        if (isComputedOn(*element->instance(), instance))
            children.push_back({element, getChildren(*element->instance())});
    }
    return children;
}

// The same tree as a flat list, each source before its own dependants: if B and D are computed on
// A, and C on B, then A gives B, C, D when B stands before D in the manager.
std::vector<IndicatorElementRef> ChartElementsManager::getChildrenList(const IIndicatorInstance& instance) const {
    std::vector<IndicatorElementRef> descendants;
    for (const auto& element : getIndicatorElements()) {
        if (!isComputedOn(*element->instance(), instance)) continue;
        descendants.push_back(element);
        std::ranges::move(getChildrenList(*element->instance()), std::back_inserter(descendants));
    }
    return descendants;
}

// The reference is to the live list, which the next addIndicator reorders.
const std::vector<std::shared_ptr<const indicators::IIndicator>>& ChartElementsManager::getLastUsedIndicators() {
    return base::Context::current().get<LastUsedIndicators>().profiles;
}

}  // namespace chart
