// Direct access to the arrays of a bar history, for loops over many values. Element i always belongs to bar i.
//
// A history of both sides returns the arrays of the side that it shows at the time of the call.
#pragma once

#include "prices/history/Column.h"

namespace prices {

class IHistoryBarRaw {
public:
    virtual ~IHistoryBarRaw() = default;

    virtual const RawValues& getOpenRaw() const = 0;
    virtual const RawValues& getCloseRaw() const = 0;
    virtual const RawValues& getHighRaw() const = 0;
    virtual const RawValues& getLowRaw() const = 0;
    virtual const RawValues& getTypicalRaw() const = 0;
    virtual const RawValues& getMedianRaw() const = 0;
    virtual const RawValues& getWeightedRaw() const = 0;
    virtual const RawValues& getVolumeRaw() const = 0;
};

}  // namespace prices
