// The part of a segment that lies inside a rectangle, edges included. Empty for coordinates that are not finite.
#pragma once

#include "base/drawing/Geometry.h"

namespace chart {

class SegmentClip {
public:
    SegmentClip(base::Point from, base::Point to, const base::Rect& rect);

    bool isEmpty() const { return !(mEnters <= mLeaves); }
    double enters() const { return mEnters; }  // as a share of the whole segment
    // An end that lies inside is returned unchanged.
    base::Point from() const { return mEnters == 0 ? mFrom : at(mEnters); }
    base::Point to() const { return mLeaves == 1 ? mTo : at(mLeaves); }

private:
    void limit(double start, double travel, double low, double high);
    base::Point at(double share) const;

    base::Point mFrom, mTo;
    base::Rect mRect;
    double mEnters = 0, mLeaves = 1;
};

}  // namespace chart
