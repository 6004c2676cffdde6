// The bars of one side of an instrument, stored as one array per field.
//
// Every addition has two dates of the same moment: the server's time, by which bars are dated and grouped, and UTC,
// by which the weekend is recognized.
#pragma once

#include <array>
#include <optional>

#include "prices/history/History.h"
#include "prices/history/HistoryItemBar.h"
#include "prices/history/IHistoryBar.h"
#include "prices/history/IHistoryBarRaw.h"
#include "prices/history/WeekendDataMode.h"

namespace prices {

class HistoryBar final : public History, public IHistoryBar, public IHistoryBarRaw {
public:
    HistoryBar(InstrumentRef instrument, Period grouping, PriceType type, bool alive);

    std::string getName() const override;
    std::string getShortName() const override { return getInstrument()->getName(); }
    HistoryType getType() const override { return HistoryType::BAR; }
    Period getGrouping() const override { return mGrouping; }
    double getMinimum(int index) const override { return getLow(index); }
    double getMaximum(int index) const override { return getHigh(index); }
    const HistoryInfo& info() const override { return HistoryInfo::BAR; }

    double getOpen(int index) const override { return mColumns[Open][index]; }
    double getHigh(int index) const override { return mColumns[High][index]; }
    double getLow(int index) const override { return mColumns[Low][index]; }
    double getClose(int index) const override { return mColumns[Close][index]; }
    double getTypical(int index) const override { return mColumns[Typical][index]; }
    double getMedian(int index) const override { return mColumns[Median][index]; }
    double getWeighted(int index) const override { return mColumns[Weighted][index]; }
    double getVolume(int index) const override { return mColumns[Volume][index]; }
    void setPriceType(PriceType type) override;  // always throws

    const RawValues& getOpenRaw() const override { return mColumns[Open]; }
    const RawValues& getCloseRaw() const override { return mColumns[Close]; }
    const RawValues& getHighRaw() const override { return mColumns[High]; }
    const RawValues& getLowRaw() const override { return mColumns[Low]; }
    const RawValues& getTypicalRaw() const override { return mColumns[Typical]; }
    const RawValues& getMedianRaw() const override { return mColumns[Median]; }
    const RawValues& getWeightedRaw() const override { return mColumns[Weighted]; }
    const RawValues& getVolumeRaw() const override { return mColumns[Volume]; }

    WeekendDataMode weekendDataMode() const { return mWeekendDataMode; }
    void setWeekendDataMode(WeekendDataMode mode) { mWeekendDataMode = mode; }  // for later additions only
    bool mergesWeekends() const;

    // A bar that is not later than the last one, or not earlier than the first one, is ignored.
    void addToBack(base::CivilTime date, base::CivilTime utc, const Ohlc& prices, double volume);
    void addToTop(base::CivilTime date, base::CivilTime utc, const Ohlc& prices, double volume);
    // The first tick of a period opens its bar at the previous close. A late tick changes the last bar.
    void addTick(base::CivilTime date, base::CivilTime utc, double price, double volume);

    void removeFirst(int count) override;
    void removeLast(int countToKeep) override;

    // A copy of a bar, and the way to append it again after `removeLast`. It gets a new serial.
    HistoryItemBar getItem(int index) const;
    void restoreItem(const HistoryItemBar& bar);

private:
    enum Field { Open, High, Low, Close, Typical, Median, Weighted, Volume, FieldCount };

    bool isFiltered(base::CivilTime utc) const;
    void holdForMonday(HistoryItemBar weekend);
    void append(HistoryItemBar bar);
    void store(int index, const HistoryItemBar& bar);

    Period mGrouping;
    WeekendDataMode mWeekendDataMode = WeekendDataMode::Show;
    std::array<RawValues, FieldCount> mColumns;
    std::optional<HistoryItemBar> mLastBar;         // with the volume of its running minute; none while empty
    std::optional<HistoryItemBar> mPendingWeekend;  // waits for the next bar; dated by its earliest prices
    base::CivilTime mEarliestDate;                  // of the first bar, or of the weekend prices merged into it
};

}  // namespace prices
