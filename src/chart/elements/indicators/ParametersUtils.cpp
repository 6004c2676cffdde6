#include "chart/elements/indicators/ParametersUtils.h"

#include <algorithm>

namespace chart {

bool ParametersUtils::isEqual(const Values& a, const Values& b) {
    return std::ranges::all_of(a, [&](const auto& value) {
        const auto* other = b.findValue(value.getID());
        return other && value.compare(*other) == 0;
    });
}

void ParametersUtils::copyParameterValues(const Values& from, Values& to) {
    for (const auto& value : from) {
        if (auto* target = to.findValue(value.getID())) target->assign(value);
    }
}

ParametersUtils::Descriptions ParametersUtils::filterMetadataCollection(
    const Descriptions& descriptions, const std::function<bool(const indicators::ParameterMetaData&)>& keep) {
    Descriptions kept;
    for (const auto& description : descriptions) {
        if (keep(description)) kept.addParameterMetaData(description);
    }
    return kept;
}

ParametersUtils::Values ParametersUtils::filterValueCollection(
    const Values& values, const Descriptions& descriptions,
    const std::function<bool(const indicators::ParameterValue&, const indicators::ParameterMetaData&)>& keep) {
    Values kept;
    for (int i = 0; i < std::min(values.getLength(), descriptions.getLength()); ++i) {
        if (keep(values.getValue(i), descriptions.getParameterMetaData(i))) kept.addValue(values.getValue(i));
    }
    return kept;
}

}  // namespace chart
