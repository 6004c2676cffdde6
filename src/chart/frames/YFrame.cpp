/*
 * Zooming and refitting both end in `applyScale`, which recalculates the grid and asks `accepts`
 * before it moves the range, while `shift` moves it unchecked. The limits come from the data noted
 * in `onStartScale`, so that call must come first.
 */
#include "chart/frames/YFrame.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "chart/frames/MathUtils.h"
#include "chart/frames/XFrame.h"
#include "prices/history/IHistory.h"

namespace chart {

void YFrame::setHeight(int height) {
    if (std::exchange(mHeight, height) != height) update();
}

void YFrame::shift(double delta) {
    if (!std::isfinite(delta)) return;
    mMin += delta;
    mMax += delta;
    dispatch(FrameEvent(FrameEvent::CHANGE));
}

void YFrame::scale(double factor) {
    const double inward = length() * 0.5 * (1 - factor);
    scaleCustom(mMin + inward, mMax - inward);
}

void YFrame::scaleCustom(double min, double max) {
    applyScale(min, max);
    dispatch(FrameEvent(FrameEvent::SCALED));
    dispatch(FrameEvent(FrameEvent::CHANGE));
}

void YFrame::update() {
    applyScale(mMin, mMax);
    dispatch(FrameEvent(FrameEvent::CHANGE));
}

void YFrame::onStartScale(const prices::IHistory& history, const XFrame& window) {
    onStartScale(history.getIntervalMinimum(window.first(), window.last()),
                 history.getIntervalMaximum(window.first(), window.last()));
}

void YFrame::onStartScale(double lowest, double highest) {
    constexpr double margin = 0.05;
    mDataMin = lowest - (highest - lowest) * margin;
    // `mDataMin` already holds its margin here, so data from 100 to 200 gives limits of 95 and
    // 205.25.
    mDataMax = highest + (highest - mDataMin) * margin;
}

// Flat data counts as one grid step high: with a height of 0 no range would ever be accepted.
bool YFrame::accepts(double span) const {
    if (!std::isfinite(mDataMax - mDataMin)) return false;
    const double dataSpan = std::max(mDataMax - mDataMin, mUnit * mStep);
    if (!(span < MAX_SCALE_FACTOR * dataSpan)) return false;
    // A range that widens the view passes even below the lower limits, so a view that is too
    // narrow can still be zoomed out.
    return span > length() || (span > dataSpan / MAX_SCALE_FACTOR && span > mUnit * mStep);
}

void YFrame::applyScale(double min, double max) {
    const int step = std::max(mStep, 1);
    const double cells = static_cast<double>(mHeight) / mCellSize;
    // Goes up to the next multiple of the step: with a step of 10, both 20 and 23 units per cell
    // give 30.
    mPipsPerCell = (wholePart((max - min) / (mUnit * cells)) / step + 1) * step;
    if (mPipsPerCell < step || !accepts(max - min)) return;
    // Under autoscale each end moves on its own, and just when the noted data stays inside.
    if (!mAutoscale || min <= mDataMin) mMin = min;
    if (!mAutoscale || max >= mDataMax) mMax = max;
}

}  // namespace chart
