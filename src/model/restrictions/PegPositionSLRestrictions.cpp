/*
 * Gives limits of positions a range of their own and leaves stops to the market order rule.
 */
#include "model/restrictions/PegPositionSLRestrictions.h"

#include <algorithm>

namespace model {

std::optional<AStopLimitRestrictions::AllowedRange> PegPositionSLRestrictions::allowedRange(
    const StopLimitRestrictionParams& params) const {
    // A missing order type also takes this branch, and the base method then returns no range.
    if (!isLimit(params)) return PegMarketSLRestrictions::allowedRange(params);
    const double pip = getPipSize(params.offerId);
    const double close = isBuy(params) ? params.bid : params.ask;
    const double ahead = pip == 0 ? 0 : std::max(0.0, (params.openRate - close) / pip);
    return AllowedRange{getPeggedMinOffset(params), maxRateDistancePips() - ahead, true};
}

}  // namespace model
