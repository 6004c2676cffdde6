/*
 * Formats Fibonacci levels, compares lists of them and converts the lists to and from XML.
 */
#include "chart/elements/settings/ElementLevel.h"

#include <algorithm>

#include "base/NumberText.h"
#include "base/XmlNode.h"

namespace chart {

std::string ElementLevel::format(int digits) const {
    return digits > 0 ? base::toFixed(value, digits) : base::toText(base::toInt32(value));
}

// Repeats are not counted, so {a} has all of {a, a}. An equality test therefore needs the sizes
// and both directions as well. An empty wanted list is always satisfied.
bool hasLevels(const ElementLevels& levels, const ElementLevels& wanted) {
    return std::ranges::all_of(wanted, [&](const auto& level) { return std::ranges::count(levels, level) > 0; });
}

std::shared_ptr<base::XmlNode> writeLevels(const ElementLevels& levels) {
    auto node = base::XmlNode::element("levels");
    for (const auto& level : levels) {
        const auto& child = node->add("level");
        child->setAttribute("visible", level.visible ? "true" : "false");
        child->setAttribute("value", base::toText(level.value));
    }
    return node;
}

ElementLevels readLevels(const base::XmlNode* node) {
    if (!node) return {};
    ElementLevels levels;
    // Only the exact text "false" hides a level; other text leaves it visible.
    for (const auto& child : node->elements("level"))
        levels.push_back({base::toNumber(child->attribute("value")), child->attribute("visible") != "false"});
    return levels;
}

}  // namespace chart
