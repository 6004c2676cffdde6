// The net stop or limit of an account and instrument, as an offset in pips: it keeps the distance of an entry
// order.
#pragma once

#include "model/restrictions/PegEntrySLRestrictions.h"

namespace model {

class PegNetSLRestrictions final : public PegEntrySLRestrictions {
public:
    using PegEntrySLRestrictions::PegEntrySLRestrictions;

protected:
    double getStopLimitDistance(std::int32_t offerId, CloseOrderType type) const override {
        return getEntrySLDistance(offerId, type, true);
    }
};

}  // namespace model
