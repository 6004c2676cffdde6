/*
 * Measures pointer travel against the bar grid as it stood when the drag began. `startDrag` caches
 * the slot under the pointer, and `onDrag` passes to the virtual hooks just the difference from
 * what earlier moves reported, so the steps add up without drift. Because the slot is cached, a
 * subclass may scroll or zoom the chart from `doDrag` without disturbing the count.
 */
#include "chart/frames/DragDealer.h"

#include <algorithm>
#include <cmath>

#include "base/NumberText.h"
#include "chart/frames/IConverter.h"

namespace chart {

void DragDealer::startDrag(const stage::PointerEvent& event, stage::Component& parent, IConverter& converter) {
    // The parent must already be owned by a shared pointer, as `shared_from_this` relies on it.
    mParent = std::static_pointer_cast<stage::Component>(parent.shared_from_this());
    mReported = mMousePoint = parent.globalToLocal(event.point);
    const double bar = std::floor(converter.fromScreenXFloat(mReported.x) + 0.5);
    mSlotBegin = converter.toScreenX(bar - 0.5);
    mSlotWidth = converter.toScreenX(bar + 0.5) - mSlotBegin;
    mSlot = 0;
    mStartY = mReported.y;
    mDragging = true;
}

void DragDealer::onDrag(const stage::PointerEvent& event) {
    const auto over = parent();
    if (!mDragging || !over) return;
    const base::Point local = over->globalToLocal(event.point);
    mMousePoint = {std::max(0.0, std::min(local.x, over->width())),
                   std::max(0.0, std::min(local.y, over->height()))};

    const int bars = slotAt(mMousePoint.x) - mSlot;
    const double units = unitsTo(mMousePoint.y);
    const bool stepped = bars != 0 || units != 0;
    if (stepped) {
        mSlot += bars;
        // Moves the origin by the consumed units only, so the rest counts next time: with 2 pixels
        // per unit, 5 units per step and whole steps, 25 pixels down give 10 units and leave 5
        // pixels.
        if (units != 0) mStartY += units * mUnitY;
        doDrag(bars, units);
    }
    const bool moved = mMousePoint != mReported;
    if (moved) {
        const base::Point travel = mMousePoint - std::exchange(mReported, mMousePoint);
        doDragScreen(travel.x, travel.y);
    }
    if (stepped || moved) onDragStep();
}

void DragDealer::stopDrag() {
    // The hook still sees `isDragging()` as true; a second call does nothing.
    if (mDragging) onStopDrag();
    mDragging = false;
}

void DragDealer::onStopDrag() { dispatch(DragEvent()); }

int DragDealer::slotAt(double x) const {
    return mSlotWidth > 0 ? base::toInt32(std::floor((x - mSlotBegin) / mSlotWidth)) : 0;
}

// An empty price range or a height of 0 gives no vertical steps.
double DragDealer::unitsTo(double y) const {
    const double stepHeight = mUnitY * mStepY;
    if (!(stepHeight > 0) || !std::isfinite(stepHeight)) return 0;
    const double steps = (y - mStartY) / stepHeight;
    return (mQuantum ? std::floor(steps) : steps) * mStepY;
}

}  // namespace chart
