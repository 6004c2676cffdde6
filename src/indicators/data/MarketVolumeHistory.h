// The market volumes fetched so far for one indicator instance. The chart's host fills it; it only grows.
#pragma once

#include <cstdint>
#include <unordered_map>

#include "base/CivilTime.h"
#include "indicators/data/MarketVolumePeriod.h"

namespace indicators {

class MarketVolumeHistory {
public:
    using Key = std::int64_t;

    // The key of the bar with that date on the server's clock: 2015-03-09 14:30 gives 1503091430.
    static Key timeToKey(base::CivilTime date);

    // The range of keys that counts as known, whether or not each bar in it has a period. Both are 0 while empty.
    Key lowestIdx() const { return mLowest; }
    Key highestIdx() const { return mHighest; }
    bool covers(Key key) const { return length() > 0 && key >= mLowest && key <= mHighest; }
    int length() const { return static_cast<int>(mPeriods.size()); }

    const MarketVolumePeriod* getCandle(Key key) const;  // null when there is none
    void setCandle(Key key, MarketVolumePeriod period);  // replaces the earlier one and widens the known range
    void widenTo(Key key);                               // does nothing while the history is empty

private:
    std::unordered_map<Key, MarketVolumePeriod> mPeriods;
    Key mLowest = 0;
    Key mHighest = 0;
};

}  // namespace indicators
