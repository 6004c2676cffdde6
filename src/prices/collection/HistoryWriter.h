// Creates a price history of both sides and writes to it, so that its owner treats ticks and bars alike.
#pragma once

#include <memory>
#include <vector>

#include "prices/history/HistoryBarPrice.h"
#include "prices/history/HistoryPrice.h"

namespace prices {

class HistoryWriter {
public:
    // A price with its date on the server's clock.
    struct Price {
        base::CivilTime date;
        PriceRecord record;
    };
    using Items = std::vector<HistoryBarPrice::Item>;  // a tick is held as a flat bar

    HistoryWriter(const InstrumentRef& instrument, Period period, PriceType type, bool alive);

    const HistoryRef& history() const { return mHistory; }
    bool holdsTicks() const { return mTicks != nullptr; }
    bool empty() const { return mHistory->getLength() == 0; }
    base::CivilTime firstDate() const { return mHistory->getDate(0); }
    base::CivilTime lastDate() const { return mHistory->getDate(mHistory->getLength() - 1); }

    void setWeekendDataMode(WeekendDataMode mode);
    bool mergesWeekends() const;
    bool hides(const Price& price) const;  // it is a weekend bar that the history drops

    void append(const Price& price);
    void prepend(const Price& price);
    void addQuote(const Price& quote);
    // True when a quote adds nothing, because the prices that the server has sent since go beyond it.
    bool covers(const Price& quote) const;
    void setRunningVolume(const Price& minute);  // only its dates and volume are read; ignored by ticks

    Items itemsFrom(int index) const;
    void removeFrom(int index);
    void restore(const HistoryBarPrice::Item& item);  // ignored unless it is later than the last item

private:
    std::shared_ptr<HistoryPrice> mTicks;  // exactly one of these two is set
    std::shared_ptr<HistoryBarPrice> mBars;
    HistoryRef mHistory;
};

}  // namespace prices
