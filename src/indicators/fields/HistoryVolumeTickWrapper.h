// Presents the volume of a bar or tick history as a stream with one value per period.
#pragma once

#include "indicators/HistoryAdapter.h"
#include "prices/history/IHistoryBar.h"
#include "prices/history/IHistoryTick.h"
#include "prices/history/IHistoryTickRaw.h"
#include "prices/history/MaxMinCache.h"

namespace indicators {

// Forwards each volume read to the source, through whichever of two interfaces the constructor
// found there. Volume is also the tick value, the minimum and the maximum of a period, so these
// all end in getVolume. Interval queries go through cache(), which first drops extremes that the
// source has outgrown.
class HistoryVolumeTickWrapper final : public HistoryAdapter<prices::IHistoryTick>, public prices::IHistoryTickRaw {
public:
    explicit HistoryVolumeTickWrapper(prices::HistoryRef source);

    std::string getName() const override;
    std::string getShortName() const override;
    prices::HistoryType getType() const override { return prices::HistoryType::TICK; }
    prices::Period getGrouping() const override { return source()->getGrouping(); }
    double getMinimum(int period) const override { return getVolume(period); }
    double getMaximum(int period) const override { return getVolume(period); }
    double getIntervalMinimum(int first, int end) const override { return cache().getIntervalMinimum(first, end); }
    double getIntervalMaximum(int first, int end) const override { return cache().getIntervalMaximum(first, end); }
    const prices::HistoryInfo& info() const override { return prices::HistoryInfo::VOLUME; }

    double getTick(int period) const override { return getVolume(period); }
    // Exactly one path applies: with no tick interface the source must be a bar history, as mBars
    // is then used without a check.
    double getVolume(int period) const override {
        return mTicks ? mTicks->getVolume(period) : mBars->getVolume(period);
    }
    prices::TickPeriodAlign getTickAlign() const override { return prices::TickPeriodAlign::Middle; }
    const prices::RawValues& getTicksRaw() const override { return getVolumeRaw(); }
    const prices::RawValues& getVolumeRaw() const override;

private:
    // Interval queries must come through here and not use mCache directly, or they could return
    // extremes from before a reload.
    const prices::MaxMinCache& cache() const;

    const prices::IHistoryTick* mTicks;  // the source is one of these two
    const prices::IHistoryBar* mBars;
    // Mutable, as the interval queries are const and still have to invalidate it.
    mutable prices::MaxMinCache mCache{*this};
    mutable int mCachedLastSerial = 0;
};

}  // namespace indicators
