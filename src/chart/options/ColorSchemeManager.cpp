/*
 * Loads the colour schemes once and, on request, turns one of them into the defaults of indicator
 * parameters and chart options. A scheme is chosen by id, or by the name in the current style
 * sheet; `apply` itself is static and works on the shared indicator registry and options. A
 * document that cannot be parsed leaves no schemes, and an unknown id changes nothing.
 */
#include "chart/options/ColorSchemeManager.h"

#include <algorithm>

#include "base/Resources.h"
#include "base/XmlNode.h"
#include "chart/options/ColorSchemeLoader.h"
#include "config/options/Options.h"
#include "indicators/registry/IndicatorFactory.h"
#include "stage/styles/CurrentStyleSheet.h"
#include "stage/styles/StyleSheet.h"

namespace chart {

ColorSchemeManager::ColorSchemeManager(const base::Resources& resources) {
    const auto document = base::XmlNode::parse(resources.read("chart/schemes.xml").value_or(""));
    if (document.ok()) mSchemes = ColorSchemeLoader::loadFromXML(*document.value());
}

const ColorScheme* ColorSchemeManager::find(std::string_view id) const {
    const auto found = std::ranges::find(mSchemes, id, &ColorScheme::id);
    // Points into `mSchemes`, so it is valid only while that list stays unchanged; of equal ids
    // the first is found.
    return found == mSchemes.end() ? nullptr : &*found;
}

void ColorSchemeManager::applyDefault(bool reset) const {
    const auto* sheet = stage::CurrentStyleSheet::instance().sheet;
    // Without a style sheet an empty value stands in, so the name falls back to "default".
    applyByName((sheet ? sheet->get("IndicatorColors", "scheme") : stage::StyleValue()).text("default"), reset);
}

void ColorSchemeManager::applyByName(std::string_view id, bool reset) const {
    if (const auto* scheme = find(id)) apply(*scheme, reset);
}

void ColorSchemeManager::apply(const ColorScheme& scheme, bool reset) {
    const auto& registry = indicators::IndicatorFactory::getInst();
    for (const auto& [indicatorId, colors] : scheme.indicatorsSchemes) {
        const auto indicator = registry.findIndicator(indicatorId);
        if (!indicator) continue;
        for (const auto& [id, colour] : colors) {
            if (auto* parameter = indicator->getParameters().findParameter(id))
                parameter->setDefault(indicators::ParameterValue::ofColor(id, colour));  // other types ignore it
        }
    }
    for (const auto& [name, colour] : scheme.options) {
        // The default is replaced first, so that the reset goes to the new colour.
        config::Options::setDefaultValue(name, static_cast<std::int32_t>(colour));
        if (reset) config::Options::resetValue(name);
    }
}

}  // namespace chart
