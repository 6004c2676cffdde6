/*
 * Decides whether two histories that come from indicators stand for the same data. After the base
 * comparison, `compare` looks at the instances behind both, first at their sources and then at
 * their parameters.
 */
#include "indicators/contracts/IndicatorHistoryInfo.h"

#include <algorithm>

namespace indicators {

namespace {

// Recurses through stacked indicators: for an average of an average of prices it compares the
// inner average next, then the prices with the plain comparison.
bool haveEqualSources(const IIndicatorInstance& a, const IIndicatorInstance& b) {
    const auto& info = a.source()->info();
    const auto* indicatorInfo = dynamic_cast<const IndicatorHistoryInfo*>(&info);
    return indicatorInfo ? indicatorInfo->compare(b.source()->info()) : info.compare(b.source()->info());
}

bool haveEqualParameters(const IIndicatorInstance& a, const IIndicatorInstance& b) {
    // Values are matched by id, so their order is irrelevant; the length check catches extra ones
    // in `b`.
    return a.getParameters().getLength() == b.getParameters().getLength() &&
           std::ranges::all_of(a.getParameters(), [&](const ParameterValue& value) {
               const auto* other = b.getParameters().findValue(value.getID());
               return other && value.compare(*other) == 0;
           });
}

}  // namespace

IndicatorInstanceRef IndicatorHistoryInfo::instanceOf(const prices::IHistory& history) {
    const auto* info = dynamic_cast<const IndicatorHistoryInfo*>(&history.info());
    return info ? info->indicatorInstance() : nullptr;
}

bool IndicatorHistoryInfo::compare(const prices::HistoryInfo& other) const {
    if (!HistoryInfo::compare(other)) return false;
    const auto* otherInfo = dynamic_cast<const IndicatorHistoryInfo*>(&other);
    const auto a = indicatorInstance();
    const auto b = otherInfo ? otherInfo->indicatorInstance() : nullptr;
    // Without an instance on either side, the base comparison alone decides.
    return !a || !b || (haveEqualSources(*a, *b) && haveEqualParameters(*a, *b));
}

}  // namespace indicators
