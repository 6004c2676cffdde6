/*
 * Looks up style properties and resolves those that refer to a variable. The first such lookup
 * collects the matching selectors, and the first of them that has the variable gives its value.
 * Both the list and the values found are kept until a reset, which adding a selector also causes.
 */
#include "stage/styles/XMLStyleManager.h"

namespace stage {

XMLStyleManager::XMLStyleManager() : mDefaultSelector("all", "", "") {}

void XMLStyleManager::addSelector(StyleSelector selector) {
    mSelectors.push_back(std::move(selector));
    reset();
}

void XMLStyleManager::addStyleDeclaration(std::string name, XMLStyleDeclaration declaration) {
    mStyles.insert_or_assign(name, std::move(declaration));
    mStyleNames.push_back(std::move(name));
}

XMLStyleDeclaration* XMLStyleManager::getStyleDeclaration(std::string_view name) {
    auto found = mStyles.find(name);
    return found == mStyles.end() ? nullptr : &found->second;
}

void XMLStyleManager::reset() {
    mActiveSelectors.reset();
    mVariablesCache.clear();
}

const std::vector<const StyleSelector*>& XMLStyleManager::activeSelectors() {
    if (!mActiveSelectors) {
        mVariablesCache.clear();
        mActiveSelectors.emplace();
        // Backwards, because the search stops at the first hit and the selector added last has to
        // win.
        for (auto selector = mSelectors.rbegin(); selector != mSelectors.rend(); ++selector) {
            if (selector->match()) mActiveSelectors->push_back(&*selector);
        }
        // Goes in without a match and at the end, as the fallback.
        mActiveSelectors->push_back(&mDefaultSelector);
    }
    return *mActiveSelectors;
}

StyleValue XMLStyleManager::getStyle(const XMLStyleDeclaration& declaration, std::string_view property) {
    const auto* value = declaration.getStyle(property);
    if (!value) return {};
    if (!value->isVariable()) return value->value();

    const auto& selectors = activeSelectors();
    const auto name = value->value().text();
    if (auto known = mVariablesCache.find(name); known != mVariablesCache.end()) return known->second;
    for (const auto* selector : selectors) {
        if (const auto* variable = selector->getVariable(name)) return mVariablesCache[name] = variable->value();
    }
    // Nothing is cached for an unknown name, so it is searched for again each time.
    return {};
}

}  // namespace stage
