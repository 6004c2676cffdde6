/*
 * Turns the records of drawings into XML nodes and back. A record's plain fields become
 * attributes, and its settings write themselves into the same node. On reading, the class name
 * decides which settings are created, so it is resolved before anything else is loaded.
 */
#include "mobile/chart/store/ChartElementXMLSerializer.h"

#include "chart/elements/ChartElementTypeRegistry.h"
#include "chart/elements/ICustomizableChartElement.h"

namespace mobile {
namespace {

constexpr std::string_view drawingNodeName = "chart-element";

// Creates an element of the class only to ask it for fresh settings, then drops it. Returns null
// if the class is not registered or is not customizable.
std::shared_ptr<chart::IChartElementSettings> createSettingsOfClass(std::string_view className) {
    const auto create = chart::ChartElementTypeRegistry::instance().getClassByName(className);
    const auto element = create ? std::dynamic_pointer_cast<chart::ICustomizableChartElement>(create()) : nullptr;
    return element ? element->createSettings() : nullptr;
}

}  // namespace

void ChartElementXMLSerializer::serialize(base::XmlNode& parent, const ChartElementRecords& elements) {
    for (const auto& record : elements) {
        auto& node = *parent.add(drawingNodeName);
        node.setAttribute("className", record.className);
        node.setAttribute("areaName", record.areaName);
        node.setAttribute("name", record.name);
        node.setAttribute("isIndicatorBased", record.isIndicatorBased ? "true" : "false");
        // The settings must not be null here; `deserialize` keeps to this by skipping nodes
        // without them.
        record.settings->saveToXml(node);
    }
}

ChartElementRecords ChartElementXMLSerializer::deserialize(const base::XmlNode& parent) {
    ChartElementRecords records;
    for (const auto& node : parent.elements(drawingNodeName)) {
        const auto settings = createSettingsOfClass(node->attribute("className"));
        if (!settings) continue;
        settings->loadFromXml(*node);
        // A loaded record has no live element yet. Any flag text other than "true", or none, reads
        // as false.
        records.push_back({.className = node->attribute("className"),
                           .settings = settings,
                           .areaName = node->attribute("areaName"),
                           .name = node->attribute("name"),
                           .element = nullptr,
                           .isIndicatorBased = node->attribute("isIndicatorBased") == "true"});
    }
    return records;
}

}  // namespace mobile
