/*
 * Turns touches into the points of one unfinished drawing and decides at release whether it is
 * complete. A press creates the drawing or adds a point, movement shifts the last point, and the
 * release compares the number of points with mRequiredTaps. The drawing and its canvas are held
 * weakly, so the handlers look them up through element() before they change anything. Clearing
 * mTargetCanvas ends the work on a drawing, because element() then returns null.
 */
#include "mobile/chart/tools/TapDrawControllerBase.h"

#include <algorithm>
#include <cmath>

#include "chart/control/ChartCanvas.h"
#include "chart/control/ChartControl.h"
#include "chart/elements/ElementEvent.h"
#include "stage/styles/ByDevice.h"

namespace mobile {

namespace {
// The bar and the price of the canvas that are nearest to a point of the stage.
chart::ChartPoint nearestChartPoint(const chart::ChartCanvas& canvas, base::Point stagePoint) {
    // Clamping keeps a finger that slides off the canvas on its edge: on a canvas 300 wide, x =
    // 320 becomes 300.
    const auto [x, y] = canvas.globalToLocal(stagePoint);
    return {canvas.converter()->fromScreenX2(std::clamp(x, 0.0, canvas.width())),
            canvas.converter()->fromScreenY(std::clamp(y, 0.0, canvas.height()))};
}
}  // namespace

chart::ElementRef TapDrawControllerBase::element() const {
    const auto canvas = mTargetCanvas.lock();
    if (!canvas || !canvas->control()) return nullptr;
    auto drawing = mElement.lock();
    return std::ranges::count(canvas->elementsManager().getElements(canvas->area()), drawing) > 0 ? drawing
                                                                                                  : nullptr;
}

void TapDrawControllerBase::deactivate() {
    endTouch();
    removeDrawing();
}

void TapDrawControllerBase::removeDrawing() {
    const auto unfinished = element();
    // This must follow element(), which needs mTargetCanvas to find the drawing.
    const auto canvas = std::exchange(mTargetCanvas, {}).lock();
    if (unfinished) canvas->elementsManager().removeElement(canvas->area(), unfinished);
}

void TapDrawControllerBase::onMouseDown(const stage::PointerEvent& event, chart::ChartCanvas& canvas) {
    if (!canvas.converter()->isInitialized()) return;  // no prices have been shown yet
    mTouchStart = event.point;
    mLoupe->startTracking(*canvas.control(), event.point);
    // A drawing that has left the chart in the meantime counts as no progress, so this touch
    // starts a new one.
    mBeforeTouch = element() ? mProgress : Progress();
    if (mBeforeTouch.points == 0) return startDrawing(event.point, canvas);
    ++mProgress.points;
    movePoint(event.point);
}

void TapDrawControllerBase::startDrawing(base::Point stagePoint, chart::ChartCanvas& canvas) {
    mProgress = {1, nearestChartPoint(canvas, stagePoint)};
    const auto drawing = createElement(mProgress.last, canvas.area());
    mElement = drawing;
    mTargetCanvas = std::static_pointer_cast<chart::ChartCanvas>(canvas.shared_from_this());
    canvas.elementsManager().addElement(canvas.area(), drawing);
    canvas.selectElement(drawing);
    drawing->setIsCreating(true);
}

void TapDrawControllerBase::onMouseMove(const stage::PointerEvent& event, chart::ChartCanvas&) {
    if (!mTouchStart || !element()) return;
    mLoupe->trackMove(event.point);
    if (mProgress.points == 1) {
        const auto travel = event.point - *mTouchStart;
        // With two taps required, a drag beyond this distance sets the second point and the
        // release finishes the drawing; a shorter one leaves one point and waits for another
        // touch. Once there are two points the test is skipped, so the finger may come back close
        // to its start.
        if (std::hypot(travel.x, travel.y) < stage::byDensity(30, 45, 60)) return;
        mProgress.points = 2;
    }
    movePoint(event.point);
}

void TapDrawControllerBase::movePoint(base::Point stagePoint) {
    // The canvas on which the drawing began converts the point, even if the event came from
    // another. Callers make sure that element() is not null.
    mProgress.last = nearestChartPoint(*mTargetCanvas.lock(), stagePoint);
    placeLastPoint();
}

void TapDrawControllerBase::placeLastPoint() {
    const auto drawing = element();
    setElementPoint(*drawing, mProgress.points, mProgress.last);
    drawing->draw();
}

void TapDrawControllerBase::onSecondFinger() {
    if (!mTouchStart) return;
    endTouch();
    if (!element()) return;
    // If this touch was adding point 2, the count returns to 1 and the points after the first
    // collapse onto it again.
    mProgress = mBeforeTouch;
    if (mProgress.points == 0)
        removeDrawing();
    else
        placeLastPoint();
}

void TapDrawControllerBase::onMouseUp(const stage::PointerEvent&, chart::ChartCanvas& canvas) {
    endTouch();
    if (!element() || mProgress.points < mRequiredTaps) return;
    canvas.dispatch(chart::ElementEvent(chart::ElementEvent::CREATED, finishDrawing(), true));
}

// The system has cancelled the touch, so the trader has not confirmed the drawing.
void TapDrawControllerBase::onMouseOut(const stage::PointerEvent&, chart::ChartCanvas& canvas) {
    endTouch();
    if (element()) cancel(*canvas.control());
}

chart::ElementRef TapDrawControllerBase::finishDrawing() {
    auto drawing = element();
    onStopDrawing(*drawing);
    // The target is cleared before the state changes, so that a deactivate() caused by the change
    // finds no unfinished drawing to remove.
    std::exchange(mTargetCanvas, {}).lock()->control()->setState(chart::ChartState::DEFAULT);
    return drawing;
}

void TapDrawControllerBase::endTouch() {
    mTouchStart.reset();
    mLoupe->stopTracking();
}

}  // namespace mobile
