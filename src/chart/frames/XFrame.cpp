#include "chart/frames/XFrame.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "chart/frames/MathUtils.h"
#include "prices/history/IHistory.h"

namespace chart {

XFrame::XFrame(int first, int last, std::shared_ptr<const prices::IHistory> history)
    : mHistory(std::move(history)), mStart(first), mEnd(last) {}

int XFrame::historyLength() const { return mHistory ? mHistory->getLength() : 0; }

bool XFrame::hasData(int index) const { return mHistory && mHistory->hasData(index); }

double XFrame::cellsInWidth() const { return mCellSize > 0 ? static_cast<double>(mWidth) / mCellSize : 0; }

double XFrame::calcBarsPerCell(int length) const {
    const double cells = cellsInWidth();
    return cells > 0 ? std::max(length / cells, 1.0) : 1;
}

// Multiplies before it divides, so that a width of exactly n bars is not rounded up to n + 1.
int XFrame::slotCount() const {
    return mCellSize > 0 ? wholePart(std::ceil(static_cast<double>(mBarsPerCell) * mWidth / mCellSize)) : 0;
}

void XFrame::setWidth(int width) {
    if (mWidth == width) return;
    if (std::exchange(mWidth, width) == 0)
        update();
    else
        applyWidthChange();
}

void XFrame::applyWidthChange() {
    mCellCount = cellsInWidth();
    mBarsPerCell = wholePart(roundHalfUp(calcBarsPerCell(mDesiredEnd - mDesiredStart)));
    place(mDesiredEnd - slotCount(), mDesiredEnd, Zoom::keep);
    dispatch(FrameEvent(FrameEvent::SCALED, true));
    dispatch(FrameEvent(FrameEvent::CHANGE));
}

void XFrame::applyScale(int start, int end, Zoom zoom) {
    place(start, end, zoom);
    if (mWidth == 0) return;
    mDesiredStart = mStart;
    mDesiredEnd = mEnd;
}

// Fits the window to whole bars per cell. The right edge stays where it was asked to be if the history allows.
void XFrame::place(int start, int end, Zoom zoom) {
    start = wholePart(start), end = wholePart(end);
    if (mWidth == 0) {
        mStart = start, mEnd = end;
        return;
    }
    const int bars = historyLength(), asked = end - start;
    const bool narrows = asked < length();
    mCellCount = cellsInWidth();

    if (zoom == Zoom::fit) {
        const double exact = calcBarsPerCell(asked);
        mBarsPerCell = wholePart(asked == length() ? roundHalfUp(exact)
                                 : narrows         ? std::floor(exact)
                                                   : std::ceil(exact));
        if (slotCount() >= bars && mBarsPerCell > 1)
            mBarsPerCell = std::max(wholePart(std::ceil(bars / mCellCount)), 1);
        if (slotCount() >= bars && mBarsPerCell == 1) end = bars + 1;  // all bars fit, the newest one too
    }

    const int count = slotCount();
    start = end - count;
    if (!mHistoryExtendable) start = std::max(std::min(start, bars + 1 - count), MIN_PERIOD);
    if (start > MIN_PERIOD && narrows && !hasData(start)) start = bars - MIN_VISIBLE_PERIODS;
    mStart = start;
    mEnd = start + count;
}

void XFrame::scale(double factor) {
    const int asked = wholePart(length() * factor);
    const bool widens = factor > 1;
    int end = mEnd;
    if (widens) {
        if (!mHistoryExtendable) end = std::max(end, MIN_PERIOD + asked);
    } else if (mHistory && !hasData(mEnd)) {
        // The window reaches past the data: keep the newest bar in view.
        end = hasData(mStart + asked) ? historyLength() + 1 : mStart + asked;
    }
    const int start = widens || mHistory ? end - asked : mStart;
    applyScale(start, end);
    dispatch(FrameEvent(FrameEvent::SCALED, widens, end - start));
    dispatch(FrameEvent(FrameEvent::CHANGE));
}

void XFrame::scaleCustom(int first, int last) {
    const int asked = wholePart(last) - wholePart(first);
    applyScale(first, last);
    alignToEndOfData(asked);
    dispatch(FrameEvent(FrameEvent::SCALED, true));
    dispatch(FrameEvent(FrameEvent::CHANGE));
    alignToEndOfData(asked);  // a listener may have changed the frame
}

// A window that reaches past the data shows no more bars than were asked for.
void XFrame::alignToEndOfData(int askedLength) {
    const int surplus = historyLength() - mStart - askedLength - 1;
    if (mEnd > historyLength() && surplus > 0) shift(surplus);
}

void XFrame::shift(int bars) {
    bars = std::min(wholePart(bars), historyLength() - MIN_VISIBLE_PERIODS - mStart);
    if (bars == 0) return;
    applyScale(mStart + bars, mEnd + bars, Zoom::keep);
    dispatch(FrameEvent(FrameEvent::CHANGE));
}

void XFrame::update() {
    applyScale(mStart, mEnd);
    dispatch(FrameEvent(FrameEvent::CHANGE));
}

}  // namespace chart
