#include "chart/control/BaseController.h"

#include "chart/control/ChartCanvas.h"
#include "chart/control/ChartControl.h"
#include "chart/host/ChartStateEvent.h"
#include "chart/host/CursorManager.h"

namespace chart {

void BaseController::onKeyUp(const stage::KeyEvent& event, ChartControl& control) {
    if (event.key == stage::Key::escape) cancel(control);
}

void BaseController::onContextMenu(const base::Event&, ChartCanvas& canvas) {
    if (auto* control = canvas.control()) cancel(*control);
}

void BaseController::cancel(ChartControl& control) {
    CursorManager::instance().removeAllCursors();
    control.dispatch(ChartStateEvent(ChartStateEvent::STATE_CHANGED, ChartState::DEFAULT));
}

}  // namespace chart
