/*
 * Stores volumes under numeric keys that sort like their dates, and tracks the lowest and highest
 * key seen.
 */
#include "indicators/data/MarketVolumeHistory.h"

#include <algorithm>

namespace indicators {

MarketVolumeHistory::Key MarketVolumeHistory::timeToKey(base::CivilTime date) {
    const auto fields = date.fields();
    // The 64-bit Key comes first because a year such as 2022 gives 2,200,000,000, too much for a
    // 32-bit int.
    return Key{fields.year - 2000} * 100'000'000 + fields.month * 1'000'000 + fields.day * 10'000 +
           fields.hour * 100 + fields.minute;
}

const MarketVolumePeriod* MarketVolumeHistory::getCandle(Key key) const {
    const auto found = mPeriods.find(key);
    return found == mPeriods.end() ? nullptr : &found->second;
}

void MarketVolumeHistory::setCandle(Key key, MarketVolumePeriod period) {
    // The first key replaces the initial zeros; otherwise 0 would stay the lower bound.
    if (mPeriods.empty()) mLowest = mHighest = key;
    mPeriods.insert_or_assign(key, std::move(period));
    widenTo(key);
}

void MarketVolumeHistory::widenTo(Key key) {
    if (mPeriods.empty()) return;
    mLowest = std::min(mLowest, key);
    mHighest = std::max(mHighest, key);
}

}  // namespace indicators
