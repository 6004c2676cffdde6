/*
 * Names the volume stream after its source, finds the raw volume array and keeps the cache of
 * extremes up to date. The raw array is looked for in the bar interface first, then in the tick
 * interface, and is empty if the source has neither.
 */
#include "indicators/fields/HistoryVolumeTickWrapper.h"

#include <utility>

#include "indicators/BrelixResourceId.h"
#include "prices/history/IHistoryBarRaw.h"

namespace indicators {

// The source is copied to the base, not moved, because both casts below still need it.
HistoryVolumeTickWrapper::HistoryVolumeTickWrapper(prices::HistoryRef source)
    : HistoryAdapter(source),
      mTicks(dynamic_cast<const prices::IHistoryTick*>(source.get())),
      mBars(dynamic_cast<const prices::IHistoryBar*>(source.get())) {}

std::string HistoryVolumeTickWrapper::getName() const {
    return kernelText(BrelixResourceId::BrelixHistoryVolume, {source()->getName()});
}

std::string HistoryVolumeTickWrapper::getShortName() const {
    return kernelText(BrelixResourceId::BrelixHistoryVolume, {source()->getShortName()});
}

const prices::RawValues& HistoryVolumeTickWrapper::getVolumeRaw() const {
    if (const auto* bars = dynamic_cast<const prices::IHistoryBarRaw*>(source().get())) return bars->getVolumeRaw();
    const auto* ticks = dynamic_cast<const prices::IHistoryTickRaw*>(source().get());
    return ticks ? ticks->getVolumeRaw() : prices::noRawValues;
}

// A reload replaces the last periods and may leave the length as it was; only their serials show it.
const prices::MaxMinCache& HistoryVolumeTickWrapper::cache() const {
    const int lastSerial = getLength() > 0 ? getSerial(getLength() - 1) : 0;
    // The exchange stores the new serial and returns the old one: 41 followed by 42 drops the
    // cached extremes, 42 followed by 42 keeps them.
    if (std::exchange(mCachedLastSerial, lastSerial) != lastSerial) mCache.invalidate();
    return mCache;
}

}  // namespace indicators
