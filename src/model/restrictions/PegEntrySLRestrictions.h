// The stop or limit of an entry order, as an offset in pips.
#pragma once

#include "model/restrictions/AStopLimitRestrictions.h"

namespace model {

class PegEntrySLRestrictions : public AStopLimitRestrictions {
public:
    using AStopLimitRestrictions::AStopLimitRestrictions;

    double calcDefault(const StopLimitRestrictionParams& params) const override;

protected:
    std::optional<AllowedRange> allowedRange(const StopLimitRestrictionParams& params) const override;
    virtual double getStopLimitDistance(std::int32_t offerId, CloseOrderType type) const {
        return getMarketSLDistance(offerId, type, true);
    }

private:
    double nearOffset(const StopLimitRestrictionParams& params, double extra) const;
};

}  // namespace model
