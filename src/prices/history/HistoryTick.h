// The ticks of one side of an instrument. Dates ascend strictly: a tick that would break the order is moved by 1
// ms.
#pragma once

#include "prices/history/History.h"
#include "prices/history/IHistoryTick.h"
#include "prices/history/IHistoryTickRaw.h"

namespace prices {

class HistoryTick final : public History, public IHistoryTick, public IHistoryTickRaw {
public:
    static Period grouping() { return {1, PeriodUnit::TICK}; }

    HistoryTick(InstrumentRef instrument, PriceType type, bool alive);

    std::string getName() const override;
    std::string getShortName() const override;
    HistoryType getType() const override { return HistoryType::TICK; }
    Period getGrouping() const override { return grouping(); }
    double getMinimum(int index) const override { return mRawTicks[index]; }
    double getMaximum(int index) const override { return mRawTicks[index]; }

    double getTick(int index) const override { return mRawTicks[index]; }
    double getVolume(int index) const override { return mVolumeRaw[index]; }
    TickPeriodAlign getTickAlign() const override { return TickPeriodAlign::Close; }
    const RawValues& getTicksRaw() const override { return mRawTicks; }
    const RawValues& getVolumeRaw() const override { return mVolumeRaw; }

    void addToBack(base::CivilTime date, double value, double volume);
    // Drops a tick that is later than the first one when that one lies on a whole second.
    void addToTop(base::CivilTime date, double value, double volume);
    void removeFirst(int count) override;
    void removeLast(int countToKeep) override;
    void clear() { removeLast(0); }

private:
    RawValues mRawTicks;
    RawValues mVolumeRaw;
};

}  // namespace prices
