// The stop or limit of an open position, as an offset in pips.
#pragma once

#include "model/restrictions/PegMarketSLRestrictions.h"

namespace model {

class PegPositionSLRestrictions final : public PegMarketSLRestrictions {
public:
    using PegMarketSLRestrictions::PegMarketSLRestrictions;

    double calcDistance(const StopLimitRestrictionParams& params, double rate) const override {
        return calcTradeDistance(params, rate);
    }

protected:
    std::optional<AllowedRange> allowedRange(const StopLimitRestrictionParams& params) const override;
};

}  // namespace model
