/*
 * Adds a crosshair to the price area while the state is active and takes it out afterwards. The
 * base class does the dragging; this class limits what can be hit to the crosshair and then moves
 * the magnifier to where the crosshair ended up. The chart's elements own the crosshair, and the
 * controller holds it weakly.
 */
#include "mobile/chart/tools/CrosshairController.h"

#include "chart/control/ChartCanvas.h"
#include "chart/control/ChartControl.h"
#include "mobile/chart/elements/CrosshairElement.h"

namespace mobile {

namespace {
// The touch may be on the canvas of another area, but the crosshair's coordinates belong to the
// price area.
chart::ChartCanvas& priceCanvasBeside(const chart::ChartCanvas& canvas) {
    return canvas.control()->getPriceArea()->getCanvas();
}
}  // namespace

void CrosshairController::activate(chart::ChartControl& control) {
    DefaultMobileController::activate(control);
    removeCrosshair();  // of a chart that was dropped in this state
    const auto crosshair = std::make_shared<CrosshairElement>();
    mElement = crosshair;
    control.elementsManager().addElement(*control.getPriceArea(), crosshair);
}

void CrosshairController::deactivate() {
    removeCrosshair();
    DefaultMobileController::deactivate();
}

void CrosshairController::removeCrosshair() {
    // The member is emptied first, so a second call does nothing. A crosshair that is gone or no
    // longer in a chart needs no removal.
    const auto crosshair = std::exchange(mElement, {}).lock();
    auto* area = crosshair ? static_cast<chart::ChartArea*>(crosshair->area()) : nullptr;
    if (area && area->chartCtrl()) area->chartCtrl()->elementsManager().removeElement(*area, crosshair);
}

std::shared_ptr<chart::ChartElement> CrosshairController::hitTestElement(base::Point point, bool,
                                                                         const chart::ChartCanvas& canvas) {
    const auto crosshair = mElement.lock();
    const auto [x, y] = canvas.globalToLocal(point);
    return crosshair && crosshair->hit(x, y) ? crosshair : nullptr;
}

void CrosshairController::onMouseDown(const stage::PointerEvent& event, chart::ChartCanvas& canvas) {
    DefaultMobileController::onMouseDown(event, canvas);
    // Has to follow the base call, where startTracking() clears the limit.
    mLoupe->setMinPositionY(priceCanvasBeside(canvas).legendLabel().localToGlobal({}).y);  // below the label
}

void CrosshairController::onMouseMove(const stage::PointerEvent& event, chart::ChartCanvas& canvas) {
    DefaultMobileController::onMouseMove(event, canvas);
    const auto crosshair = mElement.lock();
    // The base has already handled this move, so the point is the crosshair's newest one. Without
    // a point the magnifier stays where it was.
    if (const auto point = crosshair ? crosshair->keepInside() : std::nullopt)
        mLoupe->trackMove(priceCanvasBeside(canvas).localToGlobal(*point));
}

}  // namespace mobile
