/*
 * Works in pips relative to the market, so neither bounds nor default need a side or a rate. Both
 * start from the same least distance.
 */
#include "model/restrictions/PegMarketSLRestrictions.h"

#include <algorithm>

namespace model {

double PegMarketSLRestrictions::getPeggedMinOffset(const StopLimitRestrictionParams& params) const {
    return getMarketSLDistance(params.offerId, *params.orderType, true);
}

double PegMarketSLRestrictions::calcDefault(const StopLimitRestrictionParams& params) const {
    if (!params.orderType) return 0;
    // The extra step keeps the default off the excluded bound. With a least distance of 5 and a
    // step of 0.1, no preference gives -5.1 for a stop, a preference of 20 gives -20.
    const double least = getPeggedMinOffset(params) + getPipFraction(params.offerId);
    const double offset = std::max(params.customOffset, least);
    return isLimit(params) ? std::max(least - getSpreadPips(params.offerId), offset) : -offset;
}

std::optional<AStopLimitRestrictions::AllowedRange> PegMarketSLRestrictions::allowedRange(
    const StopLimitRestrictionParams& params) const {
    if (!params.orderType) return std::nullopt;
    const double least = getPeggedMinOffset(params);
    const double spread = getSpreadPips(params.offerId);
    if (isLimit(params)) return AllowedRange{std::max(least, least - spread), maxRateDistancePips(), true};
    return AllowedRange{-least, spread - maxRateDistancePips(), false};
}

}  // namespace model
