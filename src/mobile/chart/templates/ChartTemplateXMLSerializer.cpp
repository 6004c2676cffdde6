#include "mobile/chart/templates/ChartTemplateXMLSerializer.h"

#include "base/NumberText.h"
#include "chart/elements/indicators/IndicatorConfigSerializer.h"
#include "mobile/chart/store/ChartElementXMLSerializer.h"

namespace mobile {
namespace {

constexpr std::size_t templateLengthBytes = 2, longestTemplateText = 0xFFFF;

base::XmlNodeRef templateToXml(const ChartTemplate& source) {
    const auto flag = [](bool value) { return value ? "true" : "false"; };
    const auto root = base::XmlNode::element("chart-template");
    root->setAttribute("name", source.name);
    root->setAttribute("instrument", source.instrument);
    root->setAttribute("priceMode", base::toText(code(source.priceMode)));
    root->setAttribute("displayMode", base::toText(code(source.displayMode)));
    root->setAttribute("maximized", flag(source.maximized));
    root->setAttribute("expanded", flag(source.expanded));
    root->setAttribute("autoScale", flag(source.autoScaleEnabled));
    root->setAttribute("colorScheme", source.colorScheme);
    root->add(chart::IndicatorConfigSerializer::saveToXML(source.indicators));
    auto& elements = *root->add("chart-elements");
    if (source.elements) ChartElementXMLSerializer::serialize(elements, *source.elements);
    return root;
}

ChartTemplate templateFromXml(const base::XmlNode& root) {
    const auto codeOf = [&](std::string_view name) { return base::toInt32(base::toNumber(root.attribute(name))); };
    ChartTemplate result;
    result.name = root.attribute("name");
    result.instrument = root.attribute("instrument");
    result.indicators = chart::IndicatorConfigSerializer::loadFromXML(root);
    result.priceMode = prices::priceTypeFromCode(codeOf("priceMode")).value_or(result.priceMode);
    result.displayMode = chart::displayKindFromCode(codeOf("displayMode")).value_or(result.displayMode);
    result.maximized = root.attribute("maximized") == "true";
    result.expanded = root.attribute("expanded") == "true";
    result.autoScaleEnabled = root.attribute("autoScale") != "false";
    result.colorScheme = root.attribute("colorScheme");
    if (const auto lists = root.elements("chart-elements"); lists.size() == 1)
        result.elements = ChartElementXMLSerializer::deserialize(*lists.front());
    return result;
}

}  // namespace

std::optional<std::string> ChartTemplateXMLSerializer::writeTemplate(const ChartTemplate& chartTemplate) {
    const auto text = templateToXml(chartTemplate)->toText();
    if (text.size() > longestTemplateText) return std::nullopt;
    return std::string{static_cast<char>(text.size() >> 8), static_cast<char>(text.size() & 0xFF)} + text;
}

std::optional<ChartTemplate> ChartTemplateXMLSerializer::readTemplate(std::string_view bytes) {
    if (bytes.size() < templateLengthBytes) return std::nullopt;
    const std::size_t length = static_cast<unsigned char>(bytes[0]) << 8 | static_cast<unsigned char>(bytes[1]);
    bytes.remove_prefix(templateLengthBytes);
    if (bytes.size() < length) return std::nullopt;
    const auto root = base::XmlNode::parse(bytes.substr(0, length));
    if (!root) return std::nullopt;
    return templateFromXml(**root);
}

}  // namespace mobile
