// What all stop and limit rules share: the instrument's distances, and bounds made from one allowed range.
#pragma once

#include <memory>

#include "model/enums/DatabaseType.h"
#include "model/restrictions/IStopLimitRestrictions.h"

namespace model {

class FXDataModel;
class Offer;

class AStopLimitRestrictions : public IStopLimitRestrictions {
public:
    explicit AStopLimitRestrictions(const FXDataModel& model);

    void bind();  // re-reads the database type; distances and rates are read at each call

    std::optional<MinMaxRestriction> calcMin(const StopLimitRestrictionParams& params) const final;
    std::optional<MinMaxRestriction> calcMax(const StopLimitRestrictionParams& params) const final;
    double calcDistance(const StopLimitRestrictionParams&, double) const override { return 0; }

protected:
    // The near end is excluded and the far end included.
    struct AllowedRange {
        double near;
        double far;
        bool isUpward;
    };
    virtual std::optional<AllowedRange> allowedRange(const StopLimitRestrictionParams& params) const = 0;

    const FXDataModel& dataModel() const { return mDataModel; }
    double getPipSize(std::int32_t offerId) const;
    double getPipFraction(std::int32_t offerId) const;  // the smallest step of a rate, in pips
    double getSpreadPips(std::int32_t offerId) const;
    double maxRateDistancePips() const;
    double maxRateDistance(std::int32_t offerId) const;
    // The least distance that the server accepts, for market orders and positions or for entry orders.
    double getMarketSLDistance(std::int32_t offerId, CloseOrderType type, bool inPips = false) const;
    double getEntrySLDistance(std::int32_t offerId, CloseOrderType type, bool inPips = false) const;

    static bool isBuy(const StopLimitRestrictionParams& params) { return params.side == MarketSide::BUY; }
    static bool isLimit(const StopLimitRestrictionParams& params) {
        return params.orderType == CloseOrderType::Limit;
    }
    // 1 where the order lies above the market (limit of a buy, stop of a sell), else -1.
    static int directionOf(const StopLimitRestrictionParams& params) {
        return isLimit(params) == isBuy(params) ? 1 : -1;
    }

    // The rates from which the distance of an order is counted.
    static double orderBaseRate(const StopLimitRestrictionParams& params);
    static double tradeBaseRate(const StopLimitRestrictionParams& params);
    double calcOrderDistance(const StopLimitRestrictionParams& params, double rate) const;
    double calcTradeDistance(const StopLimitRestrictionParams& params, double rate) const;

private:
    std::shared_ptr<Offer> findOffer(std::int32_t offerId) const;
    double calcDistanceFrom(double base, const StopLimitRestrictionParams& params, double rate) const;

    const FXDataModel& mDataModel;
    DatabaseType mDatabaseType;
};

}  // namespace model
