// The default and the bounds of a stop or limit, for one kind of order and one way of entering the value: as a
// rate, or as an offset in pips (pegged), which is negative for stops and positive for limits.
#pragma once

#include <optional>

#include "model/restrictions/MinMaxRestriction.h"
#include "model/restrictions/StopLimitRestrictionParams.h"

namespace model {

class IStopLimitRestrictions {
public:
    virtual ~IStopLimitRestrictions() = default;

    virtual double calcDefault(const StopLimitRestrictionParams& params) const = 0;
    // None while the order type or a side that matters is missing.
    virtual std::optional<MinMaxRestriction> calcMin(const StopLimitRestrictionParams& params) const = 0;
    virtual std::optional<MinMaxRestriction> calcMax(const StopLimitRestrictionParams& params) const = 0;
    // Pips from the market or the position to a rate (never an offset), positive on the allowed side.
    virtual double calcDistance(const StopLimitRestrictionParams& params, double rate) const = 0;
};

}  // namespace model
