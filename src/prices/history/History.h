// The base of the price histories of one side. It keeps the serial and date of each item; subclasses keep the
// values.
#pragma once

#include "prices/history/Column.h"
#include "prices/history/IHistory.h"
#include "prices/history/MaxMinCache.h"

namespace prices {

// Holds what histories of one side share: item dates, serials, data flags and the cache behind the
// interval queries. A subclass stores its values in parallel, so it must grow its own storage
// whenever it appends or prepends an item, and report later changes of a value through
// itemChanged.
class History : public virtual IHistory {
public:
    const InstrumentRef& getInstrument() const final { return mInstrument; }
    int getLength() const final { return mData.size(); }
    PriceType getPriceType() const final { return mType; }
    int getFirstAvailable() const final { return 0; }
    int getSerial(int index) const final { return mData[index].serial; }
    bool hasData(int index) const final { return index >= 0 && index < mData.size() && mData[index].hasData; }
    void resetData(int index) final;  // the item keeps its serial, date and values
    base::CivilTime getDate(int index) const final { return mData[index].date; }
    int getPeriod(base::CivilTime time) const final;
    double getIntervalMinimum(int first, int end) const final {
        return mMaxMinCache.getIntervalMinimum(first, end);
    }
    double getIntervalMaximum(int first, int end) const final {
        return mMaxMinCache.getIntervalMaximum(first, end);
    }
    const HistoryInfo& info() const override { return HistoryInfo::TICK; }
    bool isAlive() const final { return mIsAlive; }

    // A subclass with its own storage overrides both removals and also calls these, or its values
    // and the items would no longer share indexes.
    virtual void removeFirst(int count);
    virtual void removeLast(int countToKeep);

protected:
    History(InstrumentRef instrument, PriceType type, bool alive);

    void appendItem(base::CivilTime date);
    void prependItem(base::CivilTime date);
    void itemChanged(int index) { mMaxMinCache.invalidate(index); }

private:
    struct HistoryItem {
        base::CivilTime date;
        int serial = 0;
        bool hasData = true;
    };

    InstrumentRef mInstrument;
    PriceType mType;
    // Counts additions at both ends and is not lowered by removals, so serials are not reused and
    // do not follow date order.
    int mSerial = 0;
    // Constructed before mData, so the cache's constructor must not read items.
    MaxMinCache mMaxMinCache{*this};
    bool mIsAlive;
    Column<HistoryItem> mData;
};

}  // namespace prices
