// A tick history of both sides. The sides have the same length and dates.
#pragma once

#include "prices/history/IHistoryTick.h"

namespace prices {

class IHistoryPrice : public IHistoryTick {
public:
    virtual std::shared_ptr<IHistoryTick> bidHistory() const = 0;
    virtual std::shared_ptr<IHistoryTick> askHistory() const = 0;

    // With BOTH the minima and maxima cover both sides, and `getTick` and `getTickAlign` throw.
    virtual void setPriceType(PriceType type) = 0;
};

}  // namespace prices
