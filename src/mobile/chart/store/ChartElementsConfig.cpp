/*
 * Keeps the indicators and drawings of the chart views together with the recent and favourite
 * indicators, and converts it all to and from XML. The tree has the two indicator lists and one
 * node per view, which in turn holds the view's indicators and its drawings grouped by symbol.
 * Reading and writing mirror each other, so a node or attribute name must be changed on both
 * sides.
 */
#include "mobile/chart/store/ChartElementsConfig.h"

#include <algorithm>

#include "base/LocalizedText.h"
#include "chart/elements/indicators/IndicatorConfigSerializer.h"
#include "config/texts/CommonResourceId.h"
#include "mobile/chart/store/ChartElementXMLSerializer.h"

namespace mobile {

namespace {

using chart::IndicatorConfigSerializer;

// A missing node reads as an empty list. The loader is given the node around the list, as the
// writing side nests the saved list inside a named node.
chart::IndicatorConfigCollection readIndicatorList(const base::XmlNodeRef& parent) {
    return parent ? IndicatorConfigSerializer::loadFromXML(*parent) : chart::IndicatorConfigCollection();
}

std::shared_ptr<ChartViewElementsConfig> readViewElements(const base::XmlNode& node) {
    auto view = std::make_shared<ChartViewElementsConfig>();
    // Without this node the view keeps the defaults of a new ChartViewElementsConfig.
    if (const auto indicators = node.child("view-indicators")) {
        view->showIndicators = indicators->attribute("visible") == "true";
        view->indicators = readIndicatorList(indicators);
    }
    for (const auto& symbols : node.elements("view-symbols")) {
        for (const auto& symbol : symbols->elements("symbol-elements"))
            view->setElementsForSymbol(symbol->attribute("symbol"),
                                       ChartElementXMLSerializer::deserialize(*symbol));
    }
    return view;
}

void writeViewElements(const ChartViewElementsConfig& view, base::XmlNode& node) {
    const auto indicators = node.add("view-indicators");
    indicators->setAttribute("visible", view.showIndicators ? "true" : "false");
    // Nested one level down, because "view-indicators" itself carries the "visible" attribute.
    indicators->add(IndicatorConfigSerializer::saveToXML(view.indicators));
    const auto symbols = node.add("view-symbols");
    for (const auto& [name, records] : view.elementsBySymbol) {
        const auto symbol = symbols->add("symbol-elements");
        symbol->setAttribute("symbol", name);
        ChartElementXMLSerializer::serialize(*symbol, records);
    }
}

}  // namespace

ChartElementsConfig ChartElementsConfig::deserialize(const base::XmlNode& root) {
    ChartElementsConfig config;
    config.recentIndicators = readIndicatorList(root.child("recent-indicators"));
    config.favoriteIndicators = readIndicatorList(root.child("favorite-indicators"));
    for (const auto& views : root.elements("views-config")) {
        for (const auto& view : views->elements("view-elements"))
            config.setViewElements(view->attribute("viewId"), readViewElements(*view));
    }
    return config;
}

base::XmlNodeRef ChartElementsConfig::serialize() const {
    auto root = base::XmlNode::element("charts-config");
    root->add("recent-indicators")->add(IndicatorConfigSerializer::saveToXML(recentIndicators));
    root->add("favorite-indicators")->add(IndicatorConfigSerializer::saveToXML(favoriteIndicators));
    const auto views = root->add("views-config");
    for (const auto& [viewId, view] : mViews) {
        const auto node = views->add("view-elements");
        node->setAttribute("viewId", viewId);
        writeViewElements(*view, *node);
    }
    return root;
}

std::string ChartElementsConfig::removeSymbol(std::string displayName, std::string_view symbol) {
    // Replaces only the first occurrence: for the symbol "ABC", "Average ABC" becomes "Average "
    // and the localized word. An empty symbol is ruled out because `find` would report it at
    // position 0, and the word would be put in front of the name.
    if (const auto at = displayName.find(symbol); !symbol.empty() && at != std::string::npos)
        displayName.replace(at, symbol.size(), base::localizedText(config::CommonResourceId::HdrSymbol));
    return displayName;
}

// Puts the indicator at the front. An entry that compares equal or has the same display name is
// removed first, so using an indicator again moves it up instead of listing it twice.
void ChartElementsConfig::addRecent(const chart::IndicatorConfigRef& config) {
    auto& recent = recentIndicators.items();
    const auto same = std::ranges::find_if(recent, [&](const auto& each) {
        return each->compare(*config) || each->displayName == config->displayName;
    });
    if (same != recent.end()) recent.erase(same);
    recent.insert(recent.begin(), config);
    // One call adds at most one entry, so a single removal from the old end is enough for a list
    // that was within the limit.
    if (recent.size() > recentLimit) recent.pop_back();
}

void ChartElementsConfig::addRecentList(const chart::IndicatorConfigs& configs) {
    // Each one goes to the front, so the last ends up first: adding A, B, C puts C, B, A at the
    // top.
    for (const auto& config : configs) addRecent(config);
}

std::shared_ptr<ChartViewElementsConfig> ChartElementsConfig::getViewElements(std::string_view viewId) const {
    const auto found = mViews.find(viewId);
    // Null for an unknown view. Otherwise the caller shares the stored object, and changes made
    // through it are part of the next `serialize`.
    return found == mViews.end() ? nullptr : found->second;
}

// Lets go of the drawings on charts but keeps their settings and names, so the records can still
// be stored.
void ChartElementsConfig::forgetLiveElements() {
    for (const auto& [viewId, view] : mViews) {
        // `view` is a constant pointer to a config that is not constant, so the records can be
        // changed here.
        for (auto& [symbol, records] : view->elementsBySymbol) {
            for (auto& record : records) record.element.reset();
        }
    }
}

}  // namespace mobile
