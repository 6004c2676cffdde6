#include "mobile/chart/tools/DefaultMobileController.h"

#include "chart/control/ChartCanvas.h"
#include "chart/control/ChartControl.h"
#include "stage/styles/ByDevice.h"

namespace mobile {

DefaultMobileController::DefaultMobileController() {
    mClickAffordance = stage::byDensity(10, 15, 20);
    mMoveElementDelay = std::chrono::milliseconds(300);
}

void DefaultMobileController::deactivate() {
    mLoupe->stopTracking();
    DefaultController::deactivate();
}

void DefaultMobileController::onMouseDown(const stage::PointerEvent& event, chart::ChartCanvas& canvas) {
    DefaultController::onMouseDown(event, canvas);
    if (isDraggingElement()) mLoupe->startTracking(*canvas.control(), event.point);
}

void DefaultMobileController::onMouseMove(const stage::PointerEvent& event, chart::ChartCanvas& canvas) {
    DefaultController::onMouseMove(event, canvas);
    if (isDraggingElement()) adjustLoupePosition(event);
}

// The base also ends a cancelled touch here. A swipe that starts on a selected element moves it, so only drawings
// and indicators stay selected, and not the lines of orders.
void DefaultMobileController::onMouseUp(const stage::PointerEvent& event, chart::ChartCanvas& canvas) {
    mLoupe->stopTracking();
    DefaultController::onMouseUp(event, canvas);
    auto& elements = canvas.elementsManager();
    if (elements.selectedElement() && !elements.selectedElement()->removable()) elements.unSelectAll();
}

void DefaultMobileController::onPressAbandoned() {
    mLoupe->stopTracking();
    DefaultController::onPressAbandoned();
}

}  // namespace mobile
