// Finds the smallest and largest value of a range of a history without reading all of its items.
//
// It remembers the extremes of fixed buckets of items, each computed when a query first covers it. A bucket is not
// remembered while it holds the last item or an item without data. A change of the length discards all buckets;
// after any other change of an earlier item the owner calls `invalidate`.
#pragma once

#include <limits>
#include <optional>
#include <vector>

namespace prices {

class IHistory;

class MaxMinCache {
public:
    static constexpr double noMinimum = std::numeric_limits<double>::max();
    static constexpr double noMaximum = -noMinimum;

    // The history must outlive the cache. It is not read before the first query.
    explicit MaxMinCache(const IHistory& history) : mHistory(history) {}
    MaxMinCache(const MaxMinCache&) = delete;
    MaxMinCache& operator=(const MaxMinCache&) = delete;

    // Over the items with data from `first` up to, not including, `end`.
    double getIntervalMinimum(int first, int end) const { return extremesOf(first, end).minimum; }
    double getIntervalMaximum(int first, int end) const { return extremesOf(first, end).maximum; }

    void invalidate() { mCacheLength = -1; }
    void invalidate(int index);  // only this item has changed
    void itemAppended();         // optional: keeps the buckets although the length has grown by one

private:
    struct Extremes {
        double minimum = noMinimum;
        double maximum = noMaximum;
        bool complete = true;  // every item had data

        void add(const Extremes& other);
    };

    Extremes extremesOf(int first, int end) const;
    Extremes bucket(int number) const;
    Extremes scan(int first, int end) const;

    const IHistory& mHistory;
    mutable int mCacheLength = -1;  // the length of the history for which the buckets are valid
    mutable std::vector<std::optional<Extremes>> mBuckets;
};

}  // namespace prices
