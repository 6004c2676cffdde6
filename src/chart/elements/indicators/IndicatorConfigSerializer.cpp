/*
 * Turns a collection of indicator configurations into a flat XML list and back. Saving walks the
 * collection and puts a source indicator ahead of the one computed on it, so that the link can be
 * written as a number pointing backwards. Loading makes a single forward pass with a map from
 * these numbers to the configurations read so far, and drops an entry whose link is not in the
 * map. Both directions therefore depend on the order of the entries.
 */
#include "chart/elements/indicators/IndicatorConfigSerializer.h"

#include <algorithm>
#include <map>

#include "base/NumberText.h"
#include "chart/elements/indicators/ParametersUtils.h"
#include "chart/elements/indicators/ParametersXmlSerializer.h"
#include "indicators/registry/IndicatorFactory.h"

namespace chart {

namespace {

using ConfigsById = std::map<int, std::shared_ptr<const IndicatorConfig>>;

// The writing code dereferences the parameters and the source, so this check has to come first. A
// source that claims to be an indicator but holds none is refused too, as there would be nothing
// to link to.
bool isStorable(const IndicatorConfig& config) {
    return config.parameters && config.dataSource &&
           (!config.dataSource->isIndicatorSource() || config.dataSource->indicator);
}

// Marks a source that is not in the list itself, such as that of a recently used indicator.
constexpr std::string_view sourceOnlyAttribute = "sourceOnly";

// The ids are the positions in the list of those written before, starting from 1.
void writeIndicator(base::XmlNode& node, const IndicatorConfig& config, const IndicatorConfigCollection& written) {
    const auto& source = *config.dataSource;
    node.setAttribute("name", config.name);
    node.setAttribute("displayName", config.displayName);
    node.setAttribute("showLegend", config.showLegend ? "true" : "false");
    node.setAttribute("sourceSymbol", config.sourceSymbol);
    node.setAttribute("showInBackground", config.showInBackground ? "true" : "false");
    node.setAttribute("sourceType", prices::type(source.history.sourceType()));
    node.setAttribute("sourceId", source.history.sourceId());
    node.setAttribute("sourceSubId", source.history.sourceSubId());
    // Positions count from 0 and stored numbers from 1, so a source at position 2 is written as 3.
    // This leaves 0 free to mean "no number" in loadFromXML.
    if (const int index = source.isIndicatorSource() ? written.findEqual(*source.indicator) : -1; index >= 0)
        node.setAttribute("sourceIndicatorId", base::toText(index + 1));
    // `written` does not hold this configuration yet, so appendIndicator must push it after this
    // call, not before.
    node.setAttribute("indicatorId", base::toText(written.items().size() + 1));
    node.setAttribute("areaHeight", base::toText(config.areaHeight));
    node.add(ParametersXmlSerializer::save(*config.parameters));
}

void appendIndicator(base::XmlNode& list, const IndicatorConfigRef& config, IndicatorConfigCollection& written,
                     bool sourceOnly = false) {
    if (!isStorable(*config)) return;
    // The recursion writes the deepest source first: for C on B on A the list becomes A, B, C. If
    // the collection has B before its own source A, the result is A marked as source only, B, then
    // A again without the mark, and loading restores the order B, A.
    if (const auto& source = config->dataSource->indicator; source && written.findEqual(*source) < 0)
        appendIndicator(list, source->clone(), written, true);
    const auto node = list.add("indicator");
    writeIndicator(*node, *config, written);
    if (sourceOnly) node->setAttribute(sourceOnlyAttribute, "true");
    written.items().push_back(config);
}

// Counts the indicators below a source: 0 for plain prices, 2 for a source indicator that is
// itself computed on an indicator on prices.
int sourceChainLength(const IndicatorDataSourceConfig& source) {
    return source.indicator ? 1 + sourceChainLength(*source.indicator->dataSource) : 0;
}

// An empty result makes readIndicator drop the entry. This covers an unknown source type, a link
// to an entry that was dropped or comes later, and a chain that is too long.
std::optional<IndicatorDataSourceConfig> readDataSource(const base::XmlNode& node, const ConfigsById& earlier) {
    const auto type = prices::historySourceTypeFromString(node.attribute("sourceType"));
    if (!type) return {};
    IndicatorDataSourceConfig source{{*type, node.attribute("sourceId"), node.attribute("sourceSubId")}};
    if (!source.isIndicatorSource()) return source;

    const auto found = earlier.find(base::lenientInt(node.attribute("sourceIndicatorId")));
    if (found == earlier.end()) return {};
    source.indicator = found->second;
    // A chain of exactly 64 passes and one of 65 is dropped. Dropped entries do not reach the map,
    // so the recursive count goes at most one step beyond the limit.
    if (sourceChainLength(source) > IndicatorConfigSerializer::maxSourceChain) return {};
    return source;
}

IndicatorConfigRef readIndicator(const base::XmlNode& node, const ConfigsById& earlier) {
    const auto indicator = indicators::IndicatorFactory::getInst().findIndicator(node.attribute("name"));
    auto source = readDataSource(node, earlier);
    if (!indicator || !source) return nullptr;
    const auto& descriptions = indicator->getParameters();
    // An entry without stored parameters gets the defaults of the descriptions. The height is
    // clamped, so a stored 250 becomes 100.
    return std::make_shared<IndicatorConfig>(IndicatorConfig{
        .name = node.attribute("name"),
        .displayName = node.attribute("displayName"),
        .parameters = ParametersXmlSerializer::hasParameters(node)
                          ? ParametersXmlSerializer::load(&descriptions, *node.child("parameters"))
                          : descriptions.getValues(),
        .dataSource = std::move(source),
        .showLegend = ParametersUtils::parseBoolean(node.attribute("showLegend")),
        .showInBackground = ParametersUtils::parseBoolean(node.attribute("showInBackground")),
        .areaHeight = std::clamp(base::lenientNumber(node.attribute("areaHeight")), 0.0, 100.0),
        .sourceSymbol = node.attribute("sourceSymbol"),
    });
}

}  // namespace

base::XmlNodeRef IndicatorConfigSerializer::saveToXML(const IndicatorConfigCollection& configs) {
    auto list = base::XmlNode::element("indicator-list");
    IndicatorConfigCollection written;
    for (const auto& config : configs.items()) appendIndicator(*list, config, written);
    return list;
}

IndicatorConfigCollection IndicatorConfigSerializer::loadFromXML(const base::XmlNode& parent) {
    IndicatorConfigCollection configs;
    // The map is shared by all lists under the parent. A number from one list stays valid in the
    // next until an entry there uses it again.
    ConfigsById earlier;
    for (const auto& list : parent.elements("indicator-list")) {
        for (const auto& node : list->elements("indicator")) {
            const auto config = readIndicator(*node, earlier);
            if (!config) continue;
            if (node->attribute(sourceOnlyAttribute) != "true") configs.items().push_back(config);
            // The map gets a clone and not the object handed out in `configs`. Source-only entries
            // are registered as well, since their dependants look them up here.
            if (const int id = base::lenientInt(node->attribute("indicatorId"))) earlier[id] = config->clone();
        }
    }
    return configs;
}

}  // namespace chart
