/*
 * Passes each press and movement to the base ruler and then to the loupe, and hides the loupe
 * before the base class abandons the press.
 */
#include "mobile/chart/tools/MobileRulerController.h"

#include "chart/control/ChartCanvas.h"
#include "chart/control/ChartControl.h"
#include "mobile/chart/elements/MobileRuler.h"

namespace mobile {

std::shared_ptr<chart::Ruler> MobileRulerController::createRuler() { return std::make_shared<MobileRuler>(); }

void MobileRulerController::onMouseDown(const stage::PointerEvent& event, chart::ChartCanvas& canvas) {
    RulerController::onMouseDown(event, canvas);
    // The point goes on unconverted because the loupe, like the event, uses stage coordinates.
    mLoupe->startTracking(*canvas.control(), event.point);
}

void MobileRulerController::onMouseMove(const stage::PointerEvent& event, chart::ChartCanvas& canvas) {
    RulerController::onMouseMove(event, canvas);
    mLoupe->trackMove(event.point);
}

void MobileRulerController::onPressAbandoned() {
    mLoupe->stopTracking();
    RulerController::onPressAbandoned();
}

}  // namespace mobile
