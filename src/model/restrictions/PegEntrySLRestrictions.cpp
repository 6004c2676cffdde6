/*
 * Gives the bounds and default in pips, negative for stops and positive for limits. The sign
 * depends on the order type alone, so no side is needed.
 */
#include "model/restrictions/PegEntrySLRestrictions.h"

#include <algorithm>

namespace model {

double PegEntrySLRestrictions::nearOffset(const StopLimitRestrictionParams& params, double extra) const {
    const double distance = getStopLimitDistance(params.offerId, *params.orderType) + extra;
    // A positive spread changes nothing; a negative one widens a limit's distance: 5 pips with a
    // spread of -1 gives 6.
    return isLimit(params) ? std::max(distance, distance - getSpreadPips(params.offerId)) : -distance;
}

double PegEntrySLRestrictions::calcDefault(const StopLimitRestrictionParams& params) const {
    return params.orderType ? nearOffset(params, getPipFraction(params.offerId)) : 0;
}

std::optional<AStopLimitRestrictions::AllowedRange> PegEntrySLRestrictions::allowedRange(
    const StopLimitRestrictionParams& params) const {
    if (!params.orderType) return std::nullopt;
    const bool isUpward = isLimit(params);
    return AllowedRange{nearOffset(params, 0), isUpward ? maxRateDistancePips() : -maxRateDistancePips(), isUpward};
}

}  // namespace model
