/*
 * Implements the parts of a stream that reach beyond its values: its relation to the source, its
 * bookmarks, its levels and the look of single periods. Values, looks and bookmarks share the same
 * period numbers, so trimming has to shift all three together. Looks are stored only as far as
 * they are needed, and the setters avoid lengthening them without cause.
 */
#include "indicators/outputs/IndicatorOutput.h"

#include <algorithm>

#include "indicators/elements/IndicatorLevelLine.h"

namespace indicators {

IndicatorOutput::IndicatorOutput(prices::HistoryRef source, Settings settings,
                                 std::shared_ptr<const prices::HistoryInfo> info)
    : HistoryAdapter(std::move(source)),
      mSettings(std::move(settings)),
      mInfo(std::move(info)),
      mPrecision(getInstrument()->getPrecision()) {
    // Extents add up along a chain of outputs: over a source that reaches 5 periods ahead, a
    // stream with an extent of 3 reaches 8.
    if (const auto* output = dynamic_cast<const IIndicatorOutput*>(this->source().get()))
        mSourceExtent = output->getExtent();
}

int IndicatorOutput::getSerial(int period) const {
    const int length = source()->getLength();
    if (period >= 0 && period < length) return source()->getSerial(period);
    return (length > 0 ? source()->getSerial(length - 1) : 0) + period - length;
}

base::CivilTime IndicatorOutput::getDate(int period) const {
    return period >= 0 && period < source()->getLength() ? source()->getDate(period) : NODATE;
}

// The source's own alignment wins if it is a tick history of a single price type. Otherwise the
// one from the settings applies.
prices::TickPeriodAlign IndicatorOutput::getTickAlign() const {
    const auto* ticks = dynamic_cast<const prices::IHistoryTick*>(source().get());
    const bool hasAlignment = ticks && ticks->getPriceType() != prices::PriceType::BOTH;
    return hasAlignment ? ticks->getTickAlign() : mSettings.align;
}

void IndicatorOutput::setBookmark(int number, int period) {
    if (number < 0) return;
    // Skipped numbers are filled with -1, the mark for a bookmark that is not set.
    if (number >= std::ssize(mBookmarks)) mBookmarks.resize(number + 1, -1);
    mBookmarks[number] = std::max(period, -1);
}

int IndicatorOutput::getBookmark(int number) const {
    return number >= 0 && number < std::ssize(mBookmarks) ? mBookmarks[number] : -1;
}

void IndicatorOutput::addLevel(double level, const LineLook& look) {
    // The length before the insertion serves as the index of the new level, so levels are numbered
    // from 0.
    mLevels.addElement(std::make_shared<IndicatorLevelLine>(mLevels.length(), level, look));
}

void IndicatorOutput::setPeriodColor(int period, base::Colour color) {
    if (period >= 0) editLook(period).color = color;
}

void IndicatorOutput::resetPeriodColor(int period) {
    // Without this test, a reset past the last stored look would add empty looks for nothing. It
    // also turns away negative periods.
    if (isPeriodColorDefined(period)) editLook(period).color.reset();
}

void IndicatorOutput::setBreak(int period, bool isBreak) {
    // Clearing a break that was never set changes nothing and must not lengthen the looks.
    if (period >= 0 && isBreak != getBreak(period)) editLook(period).isBreak = isBreak;
}

void IndicatorOutput::removeFirst(int count) {
    mValues.removeFirst(count);
    mLooks.removeFirst(count);
    // After trimming 2 periods a bookmark at 5 moves to 3, while one at 1 is lost and becomes -1.
    for (int& period : mBookmarks) period = std::max(period - count, -1);
    // The cached extremes belong to the old period numbers.
    mCache.invalidate();
}

// The settings and levels stay, and so does the mark that the stream has been used.
void IndicatorOutput::clear() {
    mValues.clear();
    mLooks.clear();
    mBookmarks.clear();
    mCache.invalidate();
}

// Fills the gap up to the period with empty looks. The period must not be negative, which the
// callers check.
IndicatorOutput::PeriodLook& IndicatorOutput::editLook(int period) {
    while (mLooks.size() <= period) mLooks.pushBack({});
    return mLooks[period];
}

}  // namespace indicators
