/*
 * Narrows the segment to the shares of its length between which it is inside, first by x and then
 * by y.
 */
#include "chart/paint/SegmentClip.h"

#include <algorithm>
#include <cmath>

namespace chart {

SegmentClip::SegmentClip(base::Point from, base::Point to, const base::Rect& rect)
    : mFrom(from), mTo(to), mRect(rect) {
    limit(from.x, to.x - from.x, rect.x, rect.right());
    limit(from.y, to.y - from.y, rect.y, rect.bottom());
}

void SegmentClip::limit(double start, double travel, double low, double high) {
    // `mEnters` never falls below 0 and `mLeaves` can only shrink, so -1 makes the clip empty for
    // good.
    if (!std::isfinite(travel) || (travel == 0 && (start < low || start > high))) {
        mLeaves = -1;
    } else if (travel != 0) {
        // From -10 with travel 40 and limits 0 and 20, the shares are 0.25 and 0.75.
        const double one = (low - start) / travel, other = (high - start) / travel;
        mEnters = std::max(mEnters, std::min(one, other));
        mLeaves = std::min(mLeaves, std::max(one, other));
    }
}

// Rounding errors of a very long segment could carry the point far out again.
base::Point SegmentClip::at(double share) const {
    return {std::max(mRect.x, std::min(mFrom.x + (mTo.x - mFrom.x) * share, mRect.right())),
            std::max(mRect.y, std::min(mFrom.y + (mTo.y - mFrom.y) * share, mRect.bottom()))};
}

}  // namespace chart
