/*
 * Clips segments to the surroundings of the canvas and strokes them, at once or, on a crowded
 * chart, gathered by pixel column. A column is held back until a segment leaves it, so callers
 * must end with `finish`, or the last column is lost.
 */
#include "chart/paint/Polyline.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "chart/paint/PaintRange.h"
#include "chart/paint/SegmentClip.h"

namespace chart {

using base::Point;

Polyline::Polyline(stage::Graphics& target, const IConverter& converter, double width, base::Caps caps,
                   const PatternDescription& dashes)
    : mTarget(target),
      mConverter(converter),
      mWidth(width),
      mCaps(caps),
      mDashes(dashes),
      mVisible(DrawUtils::screenWithOverrun(converter)),
      mCrowded(isCrowded(converter)) {}

void Polyline::segment(Point from, Point to, base::Colour colour) {
    if (!mCrowded) {
        mColour = colour;
        return draw(mConverter.toScreen(from), mConverter.toScreen(to));
    }

    const bool adjoins = std::exchange(mLastEnd, to) == from;
    // A segment that does not start where the last one ended also begins a new column, which keeps
    // gaps open.
    if (!mColumn || !adjoins || to.x >= mColumn->endIndex) beginColumn(from, to, colour);
    mColumn->lowest = std::min(mColumn->lowest, to.y);
    mColumn->highest = std::max(mColumn->highest, to.y);
}

// A segment that spans several columns is drawn as it is.
void Polyline::beginColumn(Point from, Point to, base::Colour colour) {
    // Must come before the colour changes, since the pending column is drawn in the old one.
    finish();
    mColour = colour;
    const double x = std::floor(mConverter.toScreenX(to.x));
    // With `to` at pixel 20.4, `x` is 20: a start at 18.7 is long, one at 19.2 is not.
    const bool isLong = mConverter.toScreenX(from.x) < x - 1;
    if (isLong) draw(mConverter.toScreen(from), mConverter.toScreen(to));
    const double price = isLong ? to.y : from.y;
    mColumn = {x, mConverter.fromScreenXFloat(x + 1), price, price};
}

void Polyline::finish() {
    const auto column = std::exchange(mColumn, {});
    if (!column) return;
    const double top = mConverter.toScreenY(column->highest), bottom = mConverter.toScreenY(column->lowest);
    // At least one pixel high, so that a column of equal prices stays visible.
    draw({column->x, top}, {column->x, std::max(bottom, top + 1)});
}

void Polyline::draw(Point from, Point to) {
    const double height = mConverter.height();
    if ((from.y < 0 && to.y < 0) || (from.y > height && to.y > height)) return mDashState.reset();
    if (mStrokeColour != mColour) {
        mTarget.stroke(crispStroke(mWidth, mColour, mCaps));
        mStrokeColour = mColour;
        // Forces a `moveTo` after the change of stroke, even if the segments adjoin.
        mPen.reset();
    }
    if (!mDashes.pattern.isSolid()) {
        mDashState = DrawUtils::drawPatternLine(mTarget, from, to, mDashes, mDashState, mVisible);
        return;
    }
    const SegmentClip clip(from, to, mVisible);
    if (clip.isEmpty()) return;
    if (mPen != clip.from()) mTarget.moveTo(clip.from());
    mPen = clip.to();
    mTarget.lineTo(*mPen);
}

}  // namespace chart
