/*
 * Turns a parsed document into colour schemes by walking its elements level by level, with each
 * colour text going through `parseColor`. A decimal colour without exactly three parts becomes
 * black instead of failing, and schemes or indicators with an empty id are dropped. Within a
 * scheme, the later of two entries with the same name wins.
 */
#include "chart/options/ColorSchemeLoader.h"

#include <algorithm>

#include "base/NumberText.h"
#include "base/StringUtils.h"
#include "base/XmlNode.h"

namespace chart {
namespace {

// Clamped so that a channel cannot spill into its neighbours' bits: 300 becomes 255.
base::Colour colourChannel(std::string_view text) {
    return static_cast<base::Colour>(std::clamp(base::lenientInt(text), 0, 255));
}

ColorScheme::Colors readColors(const base::XmlNode& parent, std::string_view element, std::string_view idAttribute,
                               std::string_view valueAttribute) {
    ColorScheme::Colors colors;
    for (const auto& each : parent.elements(element))
        colors[each->attribute(idAttribute)] = ColorSchemeLoader::parseColor(each->attribute(valueAttribute));
    return colors;
}

ColorScheme readScheme(const base::XmlNode& node) {
    ColorScheme scheme{node.attribute("id")};
    for (const auto& list : node.elements("indicators-scheme")) {
        for (const auto& indicator : list->elements("indicator-scheme")) {
            // A repeated indicator id replaces the whole earlier set of colours, whereas the
            // options below are merged name by name.
            if (const auto& id = indicator->attribute("id"); !id.empty())
                scheme.indicatorsSchemes[id] = readColors(*indicator, "color-param", "param-id", "param-value");
        }
    }
    for (const auto& list : node.elements("options-scheme")) {
        for (const auto& [name, colour] : readColors(*list, "option", "name", "value"))
            scheme.options[name] = colour;
    }
    return scheme;
}

}  // namespace

ColorSchemeList ColorSchemeLoader::loadFromXML(const base::XmlNode& document) {
    ColorSchemeList schemes;
    for (const auto& node : document.elements("color-scheme")) {
        if (!node->attribute("id").empty()) schemes.push_back(readScheme(*node));
    }
    return schemes;
}

base::Colour ColorSchemeLoader::parseColor(std::string_view text) {
    if (!text.starts_with("0x")) {
        const auto parts = base::StringUtils::split(text, ',');
        // "255,128,0" gives 0xFF8000.
        return parts.size() == 3
                   ? colourChannel(parts[0]) << 16 | colourChannel(parts[1]) << 8 | colourChannel(parts[2])
                   : 0;
    }
    auto digits = text.substr(2);
    base::Colour colour = 0;
    // Takes pairs from the end: "0x3366CC" puts CC at shift 16, 66 at 8 and 33 at 0, giving
    // 0xCC6633. A single leftover digit is ignored, and so are digits before the last six.
    for (int shift = 16; shift >= 0 && digits.size() >= 2; shift -= 8, digits.remove_suffix(2))
        colour |= colourChannel(std::string("0x").append(digits.substr(digits.size() - 2))) << shift;
    return colour;
}

}  // namespace chart
