// The stop or limit of a new market order, as an offset in pips.
#pragma once

#include "model/restrictions/AStopLimitRestrictions.h"

namespace model {

class PegMarketSLRestrictions : public AStopLimitRestrictions {
public:
    using AStopLimitRestrictions::AStopLimitRestrictions;

    double calcDefault(const StopLimitRestrictionParams& params) const override;
    double calcDistance(const StopLimitRestrictionParams& params, double rate) const override {
        return calcOrderDistance(params, rate);
    }

protected:
    std::optional<AllowedRange> allowedRange(const StopLimitRestrictionParams& params) const override;
    double getPeggedMinOffset(const StopLimitRestrictionParams& params) const;
};

}  // namespace model
