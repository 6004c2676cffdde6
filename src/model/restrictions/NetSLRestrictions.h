// The net stop or limit of an account and instrument, as a rate: it keeps the distance of an entry order.
#pragma once

#include "model/restrictions/EntrySLRestrictions.h"

namespace model {

class NetSLRestrictions final : public EntrySLRestrictions {
public:
    using EntrySLRestrictions::EntrySLRestrictions;

protected:
    double getStopLimitDistance(std::int32_t offerId, CloseOrderType type) const override {
        return getEntrySLDistance(offerId, type);
    }
};

}  // namespace model
