/*
 * Translates an index of the main history into one of the second history by date, and reads
 * extremes there. `convertPeriod` is the core: single values and `hasData` go through it, and
 * `secondaryInterval` uses it to turn a main interval into a secondary one. A result of -1 means
 * no match.
 */
#include "chart/overlay/HistoryAdapterBase.h"

#include <algorithm>
#include <limits>

namespace chart {

HistoryAdapterBase::HistoryAdapterBase(prices::HistoryRef main, prices::HistoryRef secondary,
                                       prices::HistoryRef ranges)
    : mMain(std::move(main)), mSecondary(std::move(secondary)), mRanges(ranges ? std::move(ranges) : mSecondary) {}

int HistoryAdapterBase::convertPeriod(int index, bool exact) const {
    const int length = mSecondary->getLength();
    if (length == 0 || !mMain->hasData(index)) return -1;
    const auto date = mMain->getDate(index);
    // Tries the last offset before searching: if main index 5 matched 15, the offset is 10 and
    // index 6 tries 16 first. The dates must still be equal, so a stale offset only costs the
    // search.
    if (const int guess = index + mLastOffset; guess >= 0 && guess < length && mSecondary->getDate(guess) == date)
        return guess;

    const int period = mSecondary->getPeriod(date);
    const auto found = mSecondary->getDate(period);
    if (found == date) {
        mLastOffset = period - index;
        return period;
    }
    if (exact && mMain->getType() == prices::HistoryType::BAR) return -1;
    return found > date ? period : std::min(period + 1, length - 1);
}

double HistoryAdapterBase::getMinimum(int index) const {
    // The largest double, so that a period without a match never lowers a minimum taken over
    // several periods.
    return valueAt(*mSecondary, &IHistory::getMinimum, index, std::numeric_limits<double>::max());
}

double HistoryAdapterBase::getMaximum(int index) const {
    return valueAt(*mSecondary, &IHistory::getMaximum, index, std::numeric_limits<double>::lowest());
}

double HistoryAdapterBase::getIntervalMinimum(int first, int end) const {
    const auto [from, to] = secondaryInterval(first, end);
    return mRanges->getIntervalMinimum(from, to);
}

double HistoryAdapterBase::getIntervalMaximum(int first, int end) const {
    const auto [from, to] = secondaryInterval(first, end);
    return mRanges->getIntervalMaximum(from, to);
}

std::pair<int, int> HistoryAdapterBase::secondaryInterval(int first, int end) const {
    int last = std::min(end, getLength()) - 1;
    first = std::max(first, 0);
    while (first <= last && !hasData(first)) ++first;
    while (first <= last && !hasData(last)) --last;
    // The end is exclusive: if main 1 and 3 are the outermost matches and map to 11 and 14, the
    // result is 11 to 15. Secondary periods between them count even if the main history lacks
    // their dates. Without a match the interval is empty.
    return first <= last ? std::pair(convertPeriod(first), convertPeriod(last) + 1) : std::pair(0, 0);
}

}  // namespace chart
