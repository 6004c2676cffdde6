/*
 * Presents four output streams as one bar history. The four prices are read straight from the
 * streams, while the typical, median and weighted prices are kept in arrays that update()
 * recomputes from the first changed period to the end. Those arrays are therefore as current as
 * the last update(), even when the streams have moved on. Minimum and maximum queries look at all
 * four streams, since nothing here makes the high stream the largest or the low stream the
 * smallest.
 */
#include "indicators/outputs/IndicatorOutputGroupCandle.h"

#include <algorithm>

namespace indicators {

// The bases are initialised before the members, so streams.open is still intact when
// HistoryAdapter takes it; the struct is moved into mStreams afterwards.
IndicatorOutputGroupCandle::IndicatorOutputGroupCandle(std::string id, std::string label, prices::Period period,
                                                       Streams streams,
                                                       std::shared_ptr<const prices::HistoryInfo> info)
    : IndicatorOutputGroup(IndicatorOutputGroupType::CANDLE, std::move(id), std::move(label)),
      HistoryAdapter(streams.open),
      mPeriod(period),
      mStreams(std::move(streams)),
      mInfo(std::move(info)) {}

void IndicatorOutputGroupCandle::update(int from) {
    const int length = getLength();
    // A group with a negative extent changes before the period that was computed, so its last candle always counts.
    from = std::max(std::min(from, mTypical.size() - 1), 0);
    // Resizing has to follow the clamp above, which needs the old size. With 100 values held and
    // from = 100, period 99 is computed again; on the first call the size is 0 and the start is
    // raised from -1 to 0.
    for (auto* values : {&mTypical, &mMedian, &mWeighted}) values->resize(length);
    for (int period = from; period < length; ++period) {
        mTypical[period] = getTypical(period);
        mMedian[period] = getMedian(period);
        mWeighted[period] = getWeighted(period);
    }
}

void IndicatorOutputGroupCandle::resetData(int period) {
    for (const auto& stream : {mStreams.open, mStreams.high, mStreams.low, mStreams.close})
        stream->resetData(period);
}

double IndicatorOutputGroupCandle::getMinimum(int period) const {
    return std::min({getOpen(period), getHigh(period), getLow(period), getClose(period)});
}

double IndicatorOutputGroupCandle::getMaximum(int period) const {
    return std::max({getOpen(period), getHigh(period), getLow(period), getClose(period)});
}

// Takes the extreme of each stream over the interval first, then the smallest of the four results.
double IndicatorOutputGroupCandle::getIntervalMinimum(int first, int end) const {
    const auto of = [&](const IndicatorOutputRef& stream) { return stream->getIntervalMinimum(first, end); };
    return std::min({of(mStreams.open), of(mStreams.high), of(mStreams.low), of(mStreams.close)});
}

double IndicatorOutputGroupCandle::getIntervalMaximum(int first, int end) const {
    const auto of = [&](const IndicatorOutputRef& stream) { return stream->getIntervalMaximum(first, end); };
    return std::max({of(mStreams.open), of(mStreams.high), of(mStreams.low), of(mStreams.close)});
}

}  // namespace indicators
