/*
 * Stores parameter values as nested XML and merges them back over a list of starting values.
 * Saving and reading both recurse into nested values, and reading stops at a fixed depth.
 */
#include "chart/elements/indicators/ParametersXmlSerializer.h"

namespace chart {

using indicators::ParameterValueCollection;

namespace {

ParameterValueCollection readParameters(ParameterValueCollection values, const base::XmlNode& parameters,
                                        int depth) {
    for (const auto& node : parameters.elements("parameter")) {
        // A known id keeps the type of its starting value, and the stored type is not looked at.
        // If an id is repeated, the later entry is parsed into the same value.
        auto* value = values.findValue(node->attribute("id"));
        if (!value) {
            const auto type = indicators::parseParameterType(node->attribute("type"));
            if (type == indicators::ParameterType::VOID) continue;
            value = &values.addValue({node->attribute("id"), type});
        }
        value->parse(node->attribute("value"));
        // The outermost list has depth 0, so lists at depths 0 to 16 are read. Nested lists start
        // empty, which means that their entries depend on the stored type.
        if (const auto nested = node->child("parameters"); nested && depth < ParametersXmlSerializer::maxNesting)
            value->setValues(readParameters({}, *nested, depth + 1));
    }
    return values;
}

}  // namespace

base::XmlNodeRef ParametersXmlSerializer::save(const ParameterValueCollection& values) {
    auto parameters = base::XmlNode::element("parameters");
    for (const auto& value : values) {
        const auto node = parameters->add("parameter");
        node->setAttribute("id", value.getID());
        node->setAttribute("type", toString(value.getType()));
        node->setAttribute("value", value.toString());
        if (value.values()) node->add(save(*value.values()));
    }
    return parameters;
}

ParameterValueCollection ParametersXmlSerializer::load(const indicators::ParameterMetaDataCollection* descriptions,
                                                       const base::XmlNode& parameters) {
    return readParameters(descriptions ? descriptions->getValues() : ParameterValueCollection(), parameters, 0);
}

}  // namespace chart
