/*
 * Builds the default and the allowed range by moving away from a base rate in the direction of the
 * order. The base rates are virtual, so a subclass can move the starting points and keep the
 * arithmetic.
 */
#include "model/restrictions/MarketSLRestrictions.h"

#include <algorithm>

namespace model {

double MarketSLRestrictions::calcDefault(const StopLimitRestrictionParams& params) const {
    if (!params.orderType || !params.side) return 0;
    return defaultBaseRate(params) + directionOf(params) * calcDefaultOffset(params);
}

double MarketSLRestrictions::calcDefaultOffset(const StopLimitRestrictionParams& params) const {
    const double pip = getPipSize(params.offerId);
    // One smallest step beyond the least distance, because the near bound itself is refused. With
    // 5 pips, a step of 0.1 and a pip of 0.0001 this is 0.00051.
    const double least =
        getMarketSLDistance(params.offerId, *params.orderType) + getPipFraction(params.offerId) * pip;
    return std::max(least, params.customOffset * pip);
}

std::optional<AStopLimitRestrictions::AllowedRange> MarketSLRestrictions::allowedRange(
    const StopLimitRestrictionParams& params) const {
    // The order type is dereferenced below, so this test must come first.
    if (!params.orderType || !params.side) return std::nullopt;
    const int direction = directionOf(params);
    const double market = isBuy(params) ? params.ask : params.bid;
    return AllowedRange{nearBaseRate(params) + direction * getMarketSLDistance(params.offerId, *params.orderType),
                        market + direction * maxRateDistance(params.offerId), direction > 0};
}

double MarketSLRestrictions::calcDistance(const StopLimitRestrictionParams& params, double rate) const {
    return calcOrderDistance(params, rate);
}

}  // namespace model
