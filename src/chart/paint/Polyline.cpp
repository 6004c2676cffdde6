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

    const Point end{std::floor(mConverter.toScreenX(to.x)), mConverter.toScreenY(to.y)};
    const bool adjoins = std::exchange(mLastEnd, to) == from;
    if (mColumn && adjoins && mColumn->x == end.x) {
        *mColumn = {end.x, std::min(mColumn->top, end.y), std::max(mColumn->bottom, end.y)};
        return;
    }
    finish();
    mColour = colour;
    const Point start{std::floor(mConverter.toScreenX(from.x)), mConverter.toScreenY(from.y)};
    if (end.x - start.x > 1) {
        draw(start, end);
        mColumn = {end.x, end.y, end.y};
    } else {
        mColumn = {end.x, std::min(start.y, end.y), std::max(start.y, end.y)};
    }
}

void Polyline::finish() {
    if (const auto column = std::exchange(mColumn, {}))
        draw({column->x, column->top}, {column->x, std::max(column->bottom, column->top + 1)});
}

void Polyline::draw(Point from, Point to) {
    const double height = mConverter.height();
    if ((from.y < 0 && to.y < 0) || (from.y > height && to.y > height)) return mDashState.reset();
    if (mStrokeColour != mColour) {
        mTarget.stroke(crispStroke(mWidth, mColour, mCaps));
        mStrokeColour = mColour;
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
