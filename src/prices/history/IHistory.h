// A series of dated items of one instrument and period: prices, one of their fields, or an output of an indicator.
//
// Index 0 is the oldest item. Dates are on the server's clock and ascend. Operations that take one index require an
// item with data there, except `hasData`. The sub-interfaces inherit virtually: use dynamic_cast, once per pass.
#pragma once

#include <memory>
#include <string>

#include "base/CivilTime.h"
#include "prices/HistoryInfo.h"
#include "prices/HistoryType.h"
#include "prices/Instrument.h"
#include "prices/Period.h"
#include "prices/PriceType.h"

namespace prices {

class IHistory {
public:
    virtual ~IHistory() = default;

    virtual std::string getName() const = 0;       // localized
    virtual std::string getShortName() const = 0;  // localized
    virtual const InstrumentRef& getInstrument() const = 0;
    virtual int getLength() const = 0;
    virtual HistoryType getType() const = 0;
    virtual PriceType getPriceType() const = 0;
    virtual Period getGrouping() const = 0;
    virtual int getFirstAvailable() const = 0;  // the first index with data

    // Identifies an item whatever its index. Every new item, at either end, gets the next number, starting from 1.
    virtual int getSerial(int index) const = 0;
    virtual bool hasData(int index) const = 0;  // false outside the length
    virtual void resetData(int index) = 0;      // empties the item and keeps the length
    virtual base::CivilTime getDate(int index) const = 0;
    // The index of the last item that is not later than the time; 0 when there is none.
    virtual int getPeriod(base::CivilTime time) const = 0;

    // The intervals exclude `end` and are clamped to the history. Without data in them, the minimum is the largest
    // finite double and the maximum its negative.
    virtual double getMinimum(int index) const = 0;
    virtual double getIntervalMinimum(int first, int end) const = 0;
    virtual double getMaximum(int index) const = 0;
    virtual double getIntervalMaximum(int first, int end) const = 0;

    virtual const HistoryInfo& info() const = 0;
    virtual bool isAlive() const = 0;  // has an open end and follows live quotes
};

using HistoryRef = std::shared_ptr<IHistory>;

}  // namespace prices
