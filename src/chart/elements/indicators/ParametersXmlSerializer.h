// Writes and reads the parameter values of an indicator as a `parameters` element.
#pragma once

#include "base/XmlNode.h"
#include "indicators/parameters/ParameterMetaDataCollection.h"

namespace chart {

struct ParametersXmlSerializer {
    static constexpr int maxNesting = 16;  // values that are nested more deeply are not read

    static base::XmlNodeRef save(const indicators::ParameterValueCollection& values);
    // Starts from the defaults of the descriptions, if there are any. Values with other ids are kept after these.
    static indicators::ParameterValueCollection load(const indicators::ParameterMetaDataCollection* descriptions,
                                                     const base::XmlNode& parameters);
    static bool hasParameters(const base::XmlNode& node) { return node.child("parameters") != nullptr; }
};

}  // namespace chart
