/*
 * Works on parameter values and their descriptions with two kinds of matching. Comparing and
 * copying look values up by id, so the order of the lists plays no part, while filtering values
 * pairs them with descriptions by position.
 */
#include "chart/elements/indicators/ParametersUtils.h"

#include <algorithm>

namespace chart {

namespace {

// `compare` finds not-a-number unequal to itself. An indicator with such a stored value could then be neither
// deleted nor found as the source of another.
bool isSameValue(const indicators::ParameterValue& a, const indicators::ParameterValue& b) {
    if (a.compare(b) == 0) return true;
    // For these two types compare() alone decides, and their text is not used.
    const bool hasText =
        a.getType() != indicators::ParameterType::URL && a.getType() != indicators::ParameterType::PASSWORD;
    if (!hasText || a.getType() != b.getType() || a.toString() != b.toString()) return false;
    // Nested values are compared pair by pair, so unlike at the top level their number and order
    // must agree. Nested values on one side only make a difference.
    return a.values() && b.values() ? std::ranges::equal(*a.values(), *b.values(), isSameValue)
                                    : !a.values() && !b.values();
}

}  // namespace

// The order of the arguments matters: ids 1 and 2 against just 1 give false, while the reverse can
// be true. An empty `a` equals any `b`.
bool ParametersUtils::isEqual(const Values& a, const Values& b) {
    return std::ranges::all_of(a, [&](const auto& value) {
        const auto* other = b.findValue(value.getID());
        return other && isSameValue(value, *other);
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
    // The shorter list sets the end: of 5 values with 3 descriptions, the last two values are
    // dropped.
    for (int i = 0; i < std::min(values.getLength(), descriptions.getLength()); ++i) {
        if (keep(values.getValue(i), descriptions.getParameterMetaData(i))) kept.addValue(values.getValue(i));
    }
    return kept;
}

}  // namespace chart
