// One bar of one side, and the way live ticks change it.
//
// A tick carries the volume of the running minute so far. When a tick of a later minute arrives, the last value of
// the minute before is added to the fixed volume. Minutes are counted from the bar's date.
#pragma once

#include <chrono>

#include "base/CivilTime.h"
#include "prices/PriceRecord.h"

namespace prices {

class HistoryItemBar {
public:
    static constexpr std::chrono::milliseconds MINUTE_LENGTH{60'000};

    HistoryItemBar(base::CivilTime date, const Ohlc& prices, double volume)
        : mDate(date), mPrices(prices), mLastVolume(volume), mLastTickMinute(date) {}

    base::CivilTime getDate() const { return mDate; }
    const Ohlc& prices() const { return mPrices; }
    double getVolume() const { return mFixedVolume + mLastVolume; }

    void addTick(double price, base::CivilTime time, double volume);
    // Takes in earlier prices: their open, their extremes and their volume.
    void mergeEarlier(const HistoryItemBar& earlier);

private:
    base::CivilTime mDate;
    Ohlc mPrices;
    double mFixedVolume = 0;
    double mLastVolume;
    base::CivilTime mLastTickMinute;
};

}  // namespace prices
