// The named styles of lists and details: measures, colours and fonts that differ by density, layout and language.
//
//     const auto styles = XMLStyleManagerFactory::instance();
//     if (auto* style = styles->getStyleDeclaration("tradeLayout")) height = styles->getStyle(*style,
//     "listItemHeight");
//
// Numbers in the XML stay text ("14"), colours ("#2b2f36") are numbers.
#pragma once

#include <deque>
#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "stage/styles/StyleSelector.h"
#include "stage/styles/XMLStyleDeclaration.h"

namespace stage {

class XMLStyleManager {
public:
    XMLStyleManager();

    StyleSelector& defaultSelector() { return mDefaultSelector; }
    void addSelector(StyleSelector selector);
    void addStyleDeclaration(std::string name, XMLStyleDeclaration declaration);  // replaces one of that name
    XMLStyleDeclaration* getStyleDeclaration(std::string_view name);              // null where there is none
    // In the order of adding, with duplicates.
    const std::vector<std::string>& styleNames() const { return mStyleNames; }

    // With references resolved: the selector that comes last in the XML wins. Absent where nothing defines it.
    StyleValue getStyle(const XMLStyleDeclaration& declaration, std::string_view property);

    // Re-evaluates which selectors match.
    void reset();

private:
    const std::vector<const StyleSelector*>& activeSelectors();

    std::optional<std::vector<const StyleSelector*>> mActiveSelectors;
    StyleSelector mDefaultSelector;
    std::deque<StyleSelector> mSelectors;  // a deque, because pointers to its elements are kept
    std::map<std::string, StyleValue, std::less<>> mVariablesCache;
    std::map<std::string, XMLStyleDeclaration, std::less<>> mStyles;
    std::vector<std::string> mStyleNames;
};

}  // namespace stage
