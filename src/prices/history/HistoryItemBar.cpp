#include "prices/history/HistoryItemBar.h"

#include <algorithm>

namespace prices {

void HistoryItemBar::addTick(double price, base::CivilTime time, double volume) {
    mPrices.close = price;
    mPrices.high = std::max(mPrices.high, price);
    mPrices.low = std::min(mPrices.low, price);

    if (const auto minutes = (time - mLastTickMinute) / MINUTE_LENGTH; minutes > 0) {
        mLastTickMinute = mLastTickMinute + minutes * MINUTE_LENGTH;
        mFixedVolume += mLastVolume;
    }
    mLastVolume = volume;
}

void HistoryItemBar::mergeEarlier(const HistoryItemBar& earlier) {
    mPrices.open = earlier.mPrices.open;
    mPrices.high = std::max(mPrices.high, earlier.mPrices.high);
    mPrices.low = std::min(mPrices.low, earlier.mPrices.low);
    mFixedVolume += earlier.getVolume();
}

}  // namespace prices
