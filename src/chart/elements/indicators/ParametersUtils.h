// Compares, copies and filters lists of indicator parameters.
#pragma once

#include <functional>
#include <string_view>

#include "indicators/parameters/ParameterMetaDataCollection.h"

namespace chart {

struct ParametersUtils {
    using Values = indicators::ParameterValueCollection;
    using Descriptions = indicators::ParameterMetaDataCollection;

    // True if each value of `a` has an equal one with its id in `b`. Further values of `b` do not count.
    static bool isEqual(const Values& a, const Values& b);
    static void copyParameterValues(const Values& from, Values& to);  // those whose ids `to` has

    static Descriptions filterMetadataCollection(
        const Descriptions& descriptions, const std::function<bool(const indicators::ParameterMetaData&)>& keep);
    // Each value is judged together with the description at its position. Values without one are left out.
    static Values filterValueCollection(
        const Values& values, const Descriptions& descriptions,
        const std::function<bool(const indicators::ParameterValue&, const indicators::ParameterMetaData&)>& keep);

    static bool parseBoolean(std::string_view text) { return text == "true"; }
};

}  // namespace chart
