// The stop or limit of an entry order, as a rate.
#pragma once

#include "model/restrictions/AStopLimitRestrictions.h"

namespace model {

class EntrySLRestrictions : public AStopLimitRestrictions {
public:
    using AStopLimitRestrictions::AStopLimitRestrictions;

    double calcDefault(const StopLimitRestrictionParams& params) const override;

    // The least distance of an entry order from the market, as a rate difference.
    double getEntryDistance(std::int32_t offerId) const {
        return getEntryDistanceByType(offerId, CloseOrderType::Stop);
    }
    double getEntryDistanceByType(std::int32_t offerId, CloseOrderType type) const {
        return getEntrySLDistance(offerId, type);
    }

protected:
    std::optional<AllowedRange> allowedRange(const StopLimitRestrictionParams& params) const override;
    virtual double getStopLimitDistance(std::int32_t offerId, CloseOrderType type) const {
        return getMarketSLDistance(offerId, type);
    }

private:
    double nearRate(const StopLimitRestrictionParams& params, double extra) const;
};

}  // namespace model
