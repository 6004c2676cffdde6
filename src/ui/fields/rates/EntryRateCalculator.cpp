#include "ui/fields/rates/EntryRateCalculator.h"

#include <cmath>

#include "model/FXDataModel.h"
#include "model/TradingProperties.h"
#include "model/rows/Row.h"

namespace ui {

using model::CloseOrderType;
using model::MarketSide;

namespace {
double marketRate(const model::Row& offer, MarketSide side) {
    return offer.getNumber(side == MarketSide::BUY ? "buy" : "sell");
}
}  // namespace

double EntryRateCalculator::calcMinDistance(const model::Row& offer) const {
    return mRestrictions.getEntryDistance(offer.getInt("offerId")) +
           offer.getNumber("pip") * offer.getNumber("pipFraction");
}

double EntryRateCalculator::calcDefault(const model::Row& offer, MarketSide side) const {
    const double distance = calcMinDistance(offer);
    return marketRate(offer, side) + (side == MarketSide::BUY ? distance : -distance);
}

std::optional<RateValidationError> EntryRateCalculator::validateRate(double rate, const model::Row& offer,
                                                                     MarketSide side) const {
    if (!(rate > 0)) return RateValidationError{RateValidationError::CODE_NONPOSITIVE};
    // Above the market a buy is a stop entry and a sell a limit entry, below it the other way round.
    const auto offerId = offer.getInt("offerId");
    const bool isBuy = side == MarketSide::BUY;
    const double market = marketRate(offer, side);
    const double above = market + mRestrictions.getEntryDistanceByType(
                                      offerId, isBuy ? CloseOrderType::Stop : CloseOrderType::Limit);
    const double below = market - mRestrictions.getEntryDistanceByType(
                                      offerId, isBuy ? CloseOrderType::Limit : CloseOrderType::Stop);
    if (rate >= below && rate <= above) {
        return RateValidationError{RateValidationError::CODE_INTERVAL, RateValidationError::Bound{above, false},
                                   RateValidationError::Bound{below, false}, offer.getInt("fractionDigits")};
    }
    constexpr double tolerance = 1e-7;
    const double farthest = mModel.properties().rateMaxDistance() * offer.getNumber("pip") + tolerance;
    if (std::abs(rate - market) >= farthest) return RateValidationError{RateValidationError::CODE_AWAYFROMMARKET};
    return std::nullopt;
}

}  // namespace ui
