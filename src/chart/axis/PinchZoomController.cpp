/*
 * Turns two finger positions into scale factors for the canvas's converter. The second touch
 * records the distances between the fingers and the anchor bar; each followed move compares the
 * present distances with these and scales by the difference. Lifting a finger stops the following,
 * and `refresh` then fits and repaints the chart. Gestures reported as a single scale skip the
 * finger state and go through `scaleStep`. Touches are heard only between `initialize` and
 * `finalize`, so the touch handlers can use `mCanvas` without a null test.
 */
#include "chart/axis/PinchZoomController.h"

#include <cmath>
#include <utility>

#include "chart/frames/IConverter.h"
#include "chart/frames/XFrame.h"
#include "stage/Component.h"

namespace chart {

void PinchZoomController::initialize(IRuleCanvas& canvas) {
    // Drops the subscriptions and fingers of an earlier canvas, so that a repeated call does not
    // handle each touch twice.
    finalize();
    mCanvas = &canvas;
    auto& source = canvas.canvasComponent();
    mTouches += source.subscribe(stage::touchBegin, this, &PinchZoomController::onTouchBegin);
    mTouches += source.subscribe(stage::touchMove, this, &PinchZoomController::onTouchMove);
    mTouches += source.subscribe(stage::touchEnd, this, &PinchZoomController::onTouchEnd);
    mTouches += source.subscribe(stage::touchOut, this, &PinchZoomController::onTouchOut);
}

void PinchZoomController::finalize() {
    mTouches.clear();
    mCanvas = nullptr;
    reset();
}

void PinchZoomController::reset() {
    mFirst = mSecond = std::nullopt;
    mZooming = mFollowing = false;
}

// A third finger begins a new gesture.
void PinchZoomController::onTouchBegin(stage::TouchEvent& touch) {
    if (mSecond) reset();
    const Finger finger{touch.finger, mCanvas->canvasComponent().globalToLocal(touch.point)};
    if (!mFirst) {
        mFirst = finger;
        mFollowing = true;
        return;
    }
    mSecond = finger;
    mZooming = true;
    const auto* converter = mCanvas->converter();
    if (!converter) {
        // Without a converter there are no reference distances to compare with, so this pinch is
        // never followed, although it still counts as zooming.
        mFollowing = false;
        return;
    }
    mReferenceBars = barDistance(*converter);
    mReferencePoints = pointDistance(*converter);
    mAnchorBar = converter->fromScreenXFloat(mFirst->point.x);
}

void PinchZoomController::onTouchMove(stage::TouchEvent& touch) {
    // Positions are stored even while no zoom is followed, so the second touch measures from where
    // the first finger is now.
    for (auto* finger : {&mFirst, &mSecond}) {
        if (*finger && (*finger)->id == touch.finger)
            (*finger)->point = mCanvas->canvasComponent().globalToLocal(touch.point);
    }
    auto* converter = mCanvas->converter();
    if (!mFollowing || !mSecond || !converter) return;
    if (!mCanvas->isAutoscaleVertically()) stepVertically(*converter);
    stepHorizontally(*converter);
}

// After the first lifted finger no pinch is followed until all are lifted.
void PinchZoomController::onTouchEnd(stage::TouchEvent& touch) {
    // The remaining finger moves into the first slot, so `mFirst` is empty only when no finger is
    // left.
    if (mFirst && mFirst->id == touch.finger)
        mFirst = std::exchange(mSecond, std::nullopt);
    else if (mSecond && mSecond->id == touch.finger)
        mSecond.reset();
    else
        return;
    mFollowing = false;
    // Zooming stays on while one finger remains. The old value is tested, so both lifts that end a
    // pinch refresh the chart.
    if (std::exchange(mZooming, mZooming && mFirst)) refresh();
}

// The event also bubbles up when a finger passes from one thing on the canvas to another.
void PinchZoomController::onTouchOut(stage::TouchEvent& touch) {
    if (!touch.related || !touch.related->isIn(mCanvas->canvasComponent())) reset();
}

void PinchZoomController::refresh() {
    auto& canvas = *mCanvas;
    if (canvas.isAutoscaleVertically()) canvas.fitChartVertically();
    canvas.invalidateChart();
}

double PinchZoomController::barDistance(const IConverter& converter) const {
    return std::abs(converter.fromScreenXFloat(mFirst->point.x) - converter.fromScreenXFloat(mSecond->point.x));
}

double PinchZoomController::pointDistance(const IConverter& converter) const {
    // With 5 rate digits a point is 10^-4, so fingers at 1.2050 and 1.2000 are 50 points apart.
    const double point = std::pow(10.0, 1 - converter.rateDigits());
    return std::abs(converter.fromScreenY(mFirst->point.y) - converter.fromScreenY(mSecond->point.y)) / point;
}

// Each step goes a quarter of the way to the number of bars that would keep both fingers on their bars.
void PinchZoomController::stepHorizontally(IConverter& converter) {
    const double distance = barDistance(converter), bars = converter.xlength();
    // A change of up to one bar is ignored as jitter. The other two tests keep the divisions by
    // `distance` and `bars` valid.
    if (!(std::abs(distance - mReferenceBars) > 1 && distance >= 1 && bars > 0)) return;

    // With 100 bars, a reference of 20 and fingers now 25 bars apart, 20 bars are too many; the
    // step is -5 and the factor 95.25 / 100.
    const double missing = bars * mReferenceBars / distance - bars;
    double step = roundHalfUp(missing / 4);
    // A small remainder rounds to 0, which would stall the zoom, so at least one bar is added or
    // removed.
    if (step == 0) step = missing > 0 ? 1 : -1;
    converter.xscale((bars + step + 0.25) /
                     bars);  // the frame drops the fraction; it guards against rounding errors
    if (converter.xlength() == bars || !mSecond) return;

    // Scaling moves the bars under the finger. If bar 40 was there at first and bar 43 is now, the
    // frame is shifted by -3.
    const double barNow = converter.fromScreenXFloat(mFirst->point.x);
    if (auto* frame = mCanvas->timeFrame(); frame && roundHalfUp(mAnchorBar) != roundHalfUp(barNow))
        frame->shift(wholePart(mAnchorBar - barNow));
    // The next step starts from the distance that this one left. The vertical reference, in
    // contrast, stays as it was at the second touch.
    if (mSecond) mReferenceBars = barDistance(converter);
}

// The prices that lay between the fingers at the start stay between them.
void PinchZoomController::stepVertically(IConverter& converter) {
    constexpr double leastPoints = 10;
    const double distance = pointDistance(converter);
    // A reference of 40 points and a distance of 50 give a factor of 0.8. At 10 points or fewer
    // the factor would react too strongly to small movements.
    if (std::abs(distance - mReferencePoints) > 1 && distance > leastPoints)
        converter.yscale(mReferencePoints / distance);
}

void PinchZoomController::onZoomGesture(double scaleX, bool ended) {
    mZooming = !ended;
    // Only the direction of the scale counts, not its size: 1.3 asks for fewer bars with exponent
    // -2, and 0.8 for more with 2.
    if (!ended && scaleX != 1) scaleStep(scaleX > 1 ? -2 : 2);
}

bool PinchZoomController::scaleStep(int exponent, bool repeat) {
    auto* converter = mCanvas ? mCanvas->converter() : nullptr;
    // Zero must be refused: its factor is 1 and doubling leaves it at 0, so the loop would not
    // end.
    if (!converter || exponent == 0) return false;
    const int before = converter->xlength();
    int predicted = before;
    do {
        const double factor = std::pow(1.01, exponent);
        // Predicted from the length before the call, and the result reports this prediction. From
        // exponent 2 the loop makes at most six passes: 2, 4, 8, 16, 32 and 64.
        predicted = wholePart(converter->xlength() * factor);
        converter->xscale(factor);
        exponent *= 2;
    } while (repeat && predicted == before && std::abs(exponent) <= 64);
    refresh();
    return predicted != before;
}

}  // namespace chart
