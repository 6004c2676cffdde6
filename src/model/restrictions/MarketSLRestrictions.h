// The stop or limit of a new market order, as a rate.
#pragma once

#include "model/restrictions/AStopLimitRestrictions.h"

namespace model {

// The default and the near bound have separate base rates because they can differ: for a buy
// position opened at 1.1050 with the bid at 1.1000, the default limit counts from 1.1050 but the
// near bound from 1.1000.
class MarketSLRestrictions : public AStopLimitRestrictions {
public:
    using AStopLimitRestrictions::AStopLimitRestrictions;

    double calcDefault(const StopLimitRestrictionParams& params) const override;
    double calcDistance(const StopLimitRestrictionParams& params, double rate) const override;

protected:
    std::optional<AllowedRange> allowedRange(const StopLimitRestrictionParams& params) const override;
    virtual double defaultBaseRate(const StopLimitRestrictionParams& params) const { return orderBaseRate(params); }
    virtual double nearBaseRate(const StopLimitRestrictionParams& params) const { return orderBaseRate(params); }

private:
    // Reads the order type unchecked; calcDefault tests it first.
    double calcDefaultOffset(const StopLimitRestrictionParams& params) const;
};

}  // namespace model
