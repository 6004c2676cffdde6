// A history of bars. A bar's date is the start of its period.
#pragma once

#include "prices/history/IHistory.h"

namespace prices {

class IHistoryBar : public virtual IHistory {
public:
    virtual double getOpen(int index) const = 0;
    virtual double getHigh(int index) const = 0;
    virtual double getLow(int index) const = 0;
    virtual double getClose(int index) const = 0;
    virtual double getTypical(int index) const = 0;   // (high + low + close) / 3
    virtual double getMedian(int index) const = 0;    // (high + low) / 2
    virtual double getWeighted(int index) const = 0;  // (high + low + 2 * close) / 4
    virtual double getVolume(int index) const = 0;

    // Chooses the side that a history of both sides shows. Throws for BOTH, and on a history of one side.
    virtual void setPriceType(PriceType type) = 0;
};

}  // namespace prices
