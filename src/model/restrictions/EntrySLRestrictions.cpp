#include "model/restrictions/EntrySLRestrictions.h"

#include <algorithm>

namespace model {

// The rate nearest to the entry at which an order can stand, `extra` further away. When the entry order is filled,
// the other side of the market lies a spread away, and the distance counts from there.
double EntrySLRestrictions::nearRate(const StopLimitRestrictionParams& params, double extra) const {
    const double spread = params.ask - params.bid;
    const double distance = getStopLimitDistance(params.offerId, *params.orderType) + extra;
    const double rate = params.entryRate;
    if (!isLimit(params)) return rate + directionOf(params) * (distance + spread);
    return isBuy(params) ? std::max(rate, rate - spread) + distance : std::min(rate, rate + spread) - distance;
}

double EntrySLRestrictions::calcDefault(const StopLimitRestrictionParams& params) const {
    if (!params.orderType) return 0;
    return nearRate(params, getPipFraction(params.offerId) * getPipSize(params.offerId));
}

std::optional<AStopLimitRestrictions::AllowedRange> EntrySLRestrictions::allowedRange(
    const StopLimitRestrictionParams& params) const {
    if (!params.orderType) return std::nullopt;
    const int direction = directionOf(params);
    return AllowedRange{nearRate(params, 0), params.entryRate + direction * maxRateDistance(params.offerId),
                        direction > 0};
}

}  // namespace model
