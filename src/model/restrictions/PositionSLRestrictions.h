// The stop or limit of an open position, as a rate. A limit starts from the open rate while the position loses.
#pragma once

#include "model/restrictions/MarketSLRestrictions.h"

namespace model {

class PositionSLRestrictions final : public MarketSLRestrictions {
public:
    using MarketSLRestrictions::MarketSLRestrictions;

    double calcDistance(const StopLimitRestrictionParams& params, double rate) const override {
        return calcTradeDistance(params, rate);
    }

protected:
    double defaultBaseRate(const StopLimitRestrictionParams& params) const override {
        return tradeBaseRate(params);
    }
    // The rate at which the position would close now.
    double nearBaseRate(const StopLimitRestrictionParams& params) const override {
        return isBuy(params) ? params.bid : params.ask;
    }
};

}  // namespace model
