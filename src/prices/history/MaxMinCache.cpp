#include "prices/history/MaxMinCache.h"

#include <algorithm>

#include "prices/history/IHistory.h"

namespace prices {
namespace {

constexpr int bucketSize = 64;

}  // namespace

void MaxMinCache::Extremes::add(const Extremes& other) {
    minimum = std::min(minimum, other.minimum);
    maximum = std::max(maximum, other.maximum);
}

void MaxMinCache::invalidate(int index) {
    if (index >= 0 && index / bucketSize < std::ssize(mBuckets)) mBuckets[index / bucketSize].reset();
}

void MaxMinCache::itemAppended() {
    if (mCacheLength >= 0) ++mCacheLength;
}

MaxMinCache::Extremes MaxMinCache::extremesOf(int first, int end) const {
    const int length = mHistory.getLength();
    first = std::clamp(first, 0, length);
    end = std::clamp(end, 0, length);

    // The last item changes with every tick, so its bucket is always scanned.
    const int firstBucket = (first + bucketSize - 1) / bucketSize;
    const int endBucket = std::min(end, length - 1) / bucketSize;
    if (firstBucket >= endBucket) return scan(first, end);

    if (mCacheLength != length) mBuckets.clear();
    mCacheLength = length;
    mBuckets.resize(length / bucketSize);

    auto extremes = scan(first, firstBucket * bucketSize);
    for (int number = firstBucket; number < endBucket; ++number) extremes.add(bucket(number));
    extremes.add(scan(endBucket * bucketSize, end));
    return extremes;
}

MaxMinCache::Extremes MaxMinCache::bucket(int number) const {
    if (mBuckets[number]) return *mBuckets[number];
    const auto extremes = scan(number * bucketSize, (number + 1) * bucketSize);
    if (extremes.complete) mBuckets[number] = extremes;
    return extremes;
}

MaxMinCache::Extremes MaxMinCache::scan(int first, int end) const {
    Extremes extremes;
    for (int index = first; index < end; ++index) {
        if (mHistory.hasData(index))
            extremes.add({mHistory.getMinimum(index), mHistory.getMaximum(index)});
        else
            extremes.complete = false;
    }
    return extremes;
}

}  // namespace prices
