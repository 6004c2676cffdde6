/*
 * Turns the single range that a subclass allows into a lower and an upper bound, and gives
 * subclasses the distances and base rates to build that range from. A call to calcMin or calcMax
 * goes down to the virtual allowedRange, which calls back into the helpers here. Distances are
 * configured in pips and become rate differences when multiplied by the instrument's pip size.
 */
#include "model/restrictions/AStopLimitRestrictions.h"

#include <algorithm>

#include "model/FXDataModel.h"
#include "model/TradingProperties.h"
#include "model/offer/OffersTable.h"
#include "model/tables/TableGroup.h"

namespace model {

AStopLimitRestrictions::AStopLimitRestrictions(const FXDataModel& model)
    : mDataModel(model), mDatabaseType(model.properties().databaseType()) {}

// Until this runs after a change of the properties, the distance methods keep choosing their
// source by the old type.
void AStopLimitRestrictions::bind() { mDatabaseType = mDataModel.properties().databaseType(); }

// Near and far follow the direction, not the size. Upward from 1.1010 to 1.2000 the minimum is the
// near end, "> 1.1010"; downward from 1.0990 to 1.0000 it is the far end, ">= 1.0000".
std::optional<MinMaxRestriction> AStopLimitRestrictions::calcMin(const StopLimitRestrictionParams& params) const {
    const auto range = allowedRange(params);
    if (!range) return std::nullopt;
    return MinMaxRestriction::createMin(range->isUpward ? range->near : range->far, !range->isUpward);
}

std::optional<MinMaxRestriction> AStopLimitRestrictions::calcMax(const StopLimitRestrictionParams& params) const {
    const auto range = allowedRange(params);
    if (!range) return std::nullopt;
    return MinMaxRestriction::createMax(range->isUpward ? range->far : range->near, range->isUpward);
}

// Null while the group has no offers table, so callers must test the result.
std::shared_ptr<Offer> AStopLimitRestrictions::findOffer(std::int32_t offerId) const {
    const auto* offers = mDataModel.mainGroup().get<OffersTable>();
    return offers ? offers->findOffer(offerId) : nullptr;
}

double AStopLimitRestrictions::getPipSize(std::int32_t offerId) const {
    const auto offer = findOffer(offerId);
    return offer ? offer->pip() : 0;
}

double AStopLimitRestrictions::getPipFraction(std::int32_t offerId) const {
    const auto offer = findOffer(offerId);
    return offer ? offer->pipFraction() : 0.1;
}

double AStopLimitRestrictions::getSpreadPips(std::int32_t offerId) const {
    const auto offer = findOffer(offerId);
    return offer ? offer->spread() : 0;
}

double AStopLimitRestrictions::maxRateDistancePips() const { return mDataModel.properties().rateMaxDistance(); }

double AStopLimitRestrictions::maxRateDistance(std::int32_t offerId) const {
    return maxRateDistancePips() * getPipSize(offerId);
}

// The main database type has separate stop and limit distances for each instrument; other types
// share one value. With 5 pips and a pip of 0.0001 the result is 5 in pips, or 0.0005 as a rate
// difference.
double AStopLimitRestrictions::getMarketSLDistance(std::int32_t offerId, CloseOrderType type, bool inPips) const {
    const auto offer = findOffer(offerId);
    if (!offer) return 0;
    double pips = mDataModel.properties().condDist();
    if (mDatabaseType == DatabaseType::Main)
        pips = type == CloseOrderType::Stop ? offer->condDistStop() : offer->condDistLimit();
    return inPips ? pips : pips * offer->pip();
}

double AStopLimitRestrictions::getEntrySLDistance(std::int32_t offerId, CloseOrderType type, bool inPips) const {
    const auto offer = findOffer(offerId);
    if (!offer) return 0;
    double pips = mDataModel.properties().condDistEntry();
    if (mDatabaseType == DatabaseType::Main) {
        pips = type == CloseOrderType::Stop ? offer->condDistStopEntry() : offer->condDistLimitEntry();
    }
    return inPips ? pips : pips * offer->pip();
}

// With bid 1.1000 and ask 1.1002, a buy's limit counts from 1.1002 and its stop from 1.1000.
double AStopLimitRestrictions::orderBaseRate(const StopLimitRestrictionParams& params) {
    if (isLimit(params)) return isBuy(params) ? std::max(params.bid, params.ask) : std::min(params.bid, params.ask);
    return isBuy(params) ? params.bid : params.ask;
}

// A buy opened at 1.1050 with the bid at 1.1000 counts its limit from 1.1050, and from the bid
// once that is higher.
double AStopLimitRestrictions::tradeBaseRate(const StopLimitRestrictionParams& params) {
    if (!isLimit(params)) return orderBaseRate(params);
    return isBuy(params) ? std::max(params.openRate, params.bid) : std::min(params.openRate, params.ask);
}

double AStopLimitRestrictions::calcOrderDistance(const StopLimitRestrictionParams& params, double rate) const {
    return calcDistanceFrom(orderBaseRate(params), params, rate);
}

double AStopLimitRestrictions::calcTradeDistance(const StopLimitRestrictionParams& params, double rate) const {
    return calcDistanceFrom(tradeBaseRate(params), params, rate);
}

// Forms store the distance as a preference, so an unknown instrument gives 0 instead of no number.
double AStopLimitRestrictions::calcDistanceFrom(double base, const StopLimitRestrictionParams& params,
                                                double rate) const {
    const double pip = getPipSize(params.offerId);
    // A pip size of 0 must be caught before the division. For a buy's stop at 1.0980 with base
    // 1.1000 and pip 0.0001, -1 * -0.0020 / 0.0001 gives 20.
    if (!params.orderType || !params.side || pip == 0) return 0;
    return directionOf(params) * (rate - base) / pip;
}

}  // namespace model
