// A range of periods that includes both of its ends. It is empty when `last` is before `first`.
#pragma once

namespace indicators {

struct PeriodRange {
    int first = 0;
    int last = -1;

    constexpr int count() const { return last < first ? 0 : last - first + 1; }
};

constexpr PeriodRange rangeTo(int last, int count) { return {last - count + 1, last}; }
constexpr PeriodRange rangeFrom(int first, int count) { return {first, first + count - 1}; }

}  // namespace indicators
