/*
 * Keeps the dated items in step with the minimum and maximum cache, which is told of each change
 * to them.
 */
#include "prices/history/History.h"

#include <algorithm>
#include <utility>

namespace prices {

History::History(InstrumentRef instrument, PriceType type, bool alive)
    : mInstrument(std::move(instrument)), mType(type), mIsAlive(alive) {}

void History::resetData(int index) {
    if (!hasData(index)) return;
    mData[index].hasData = false;
    itemChanged(index);
}

int History::getPeriod(base::CivilTime time) const {
    // Needs ascending dates. With items at 10:00, 10:01 and 10:02, the time 10:01:30 gives 1; a
    // time before the first item, or an empty history, gives 0.
    const auto later = std::ranges::upper_bound(mData, time, {}, &HistoryItem::date);
    return std::max(0, static_cast<int>(later - mData.begin()) - 1);
}

void History::removeFirst(int count) {
    mData.removeFirst(count);
    mMaxMinCache.invalidate();
}

void History::removeLast(int countToKeep) {
    mData.keepFirst(countToKeep);
    mMaxMinCache.invalidate();
}

void History::appendItem(base::CivilTime date) {
    mData.pushBack({date, ++mSerial});
    mMaxMinCache.itemAppended();
}

void History::prependItem(base::CivilTime date) {
    mData.pushFront({date, ++mSerial});
    mMaxMinCache.invalidate();
}

}  // namespace prices
