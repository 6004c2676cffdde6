/*
 * Translates lengths, serials and bookmarks between the source and the shifted stream, and keeps
 * the raw array. The array is built on the first getTicksRaw; from then on update extends it and
 * recalc rebuilds it.
 */
#include "indicators/shift/ShiftedIndicatorOutput.h"

#include "indicators/outputs/Slot.h"

namespace indicators {

void ShiftedIndicatorOutput::update() {
    if (mCache) fillCache();
}

void ShiftedIndicatorOutput::recalc() {
    // An emptied array makes fillCache begin at period 0 again.
    if (mCache) mCache->clear();
    update();
}

int ShiftedIndicatorOutput::getLength() const {
    // A source of 100 periods shifted by 5 has 105, but an empty one stays empty.
    return mOutput.getLength() == 0 ? 0 : std::max(mOutput.getLength() + mShift.periods, 0);
}

int ShiftedIndicatorOutput::getSerial(int period) const {
    const int length = mOutput.getLength();
    // Periods that the shift adds outside the source take the serial of its nearest end.
    return length == 0 ? 0 : mOutput.getSerial(std::clamp(inner(period), 0, length - 1));
}

const prices::RawValues& ShiftedIndicatorOutput::getTicksRaw() const {
    if (!mCache) {
        mCache.emplace();
        fillCache();
    }
    return *mCache;
}

int ShiftedIndicatorOutput::getBookmark(int number) const {
    const int period = mOutput.getBookmark(number);
    return period < 0 ? -1 : period + mShift.periods;
}

// From the last cached period on, which may have changed since.
void ShiftedIndicatorOutput::fillCache() const {
    const int from = std::max(mCache->size() - 1, 0);
    const auto& values = mOutput.getTicksRaw();
    mCache->resize(getLength());
    for (int period = from; period < mCache->size(); ++period) {
        // Periods before the source's start are empty. Empty values are copied without the shift,
        // which must not be added to a marker.
        const double value = inner(period) < 0 ? slot::empty : values[inner(period)];
        (*mCache)[period] = slot::isEmpty(value) ? value : slot::of(value + mShift.value);
    }
}

}  // namespace indicators
