// A history with one value per item: the ticks of one side, a field of bars, or an output of an indicator.
#pragma once

#include "prices/TickPeriodAlign.h"
#include "prices/history/IHistory.h"

namespace prices {

class IHistoryTick : public virtual IHistory {
public:
    virtual double getTick(int index) const = 0;
    virtual double getVolume(int index) const = 0;
    virtual TickPeriodAlign getTickAlign() const = 0;
};

}  // namespace prices
