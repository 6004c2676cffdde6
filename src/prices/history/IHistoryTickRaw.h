// Direct access to the arrays of a tick series, for loops over many values. Element i always belongs to item i.
#pragma once

#include "prices/history/Column.h"

namespace prices {

class IHistoryTickRaw {
public:
    virtual ~IHistoryTickRaw() = default;

    virtual const RawValues& getTicksRaw() const = 0;
    virtual const RawValues& getVolumeRaw() const = 0;
};

}  // namespace prices
