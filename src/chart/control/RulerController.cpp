/*
 * A press puts down a ruler whose two ends coincide, each move takes its end to the pointer and
 * redraws it, and a release, leaving, abandoned press or cancel removes it. Ruler and canvas are
 * held weakly between these calls, so a move after the ruler has gone does nothing.
 */
#include "chart/control/RulerController.h"

#include "chart/control/ChartArea.h"
#include "chart/control/ChartCanvas.h"
#include "chart/elements/manager/ChartElementsManager.h"
#include "chart/elements/tools/Ruler.h"

namespace chart {

std::shared_ptr<Ruler> RulerController::createRuler() { return std::make_shared<Ruler>(); }

void RulerController::onMouseDown(const stage::PointerEvent& event, ChartCanvas& canvas) {
    // Only one ruler is tracked, so one left from a press without a release must go before its
    // link is overwritten.
    removeRuler();
    const auto ruler = createRuler();
    ruler->setStart(canvas.globalToLocal(event.point));
    ruler->setEnd(ruler->start());
    mRuler = ruler;
    mCanvas = std::static_pointer_cast<ChartCanvas>(canvas.shared_from_this());
    canvas.elementsManager().addElement(canvas.area(), ruler);
}

void RulerController::onMouseMove(const stage::PointerEvent& event, ChartCanvas& canvas) {
    const auto ruler = mRuler.lock();
    if (!ruler) return;
    ruler->setEnd(canvas.globalToLocal(event.point));
    ruler->draw();
}

void RulerController::cancel(ChartControl& control) {
    BaseController::cancel(control);
    removeRuler();
}

void RulerController::removeRuler() {
    // Both links are emptied before the removal, so a second call finds nothing to do.
    const auto ruler = std::exchange(mRuler, {}).lock();
    const auto canvas = std::exchange(mCanvas, {}).lock();
    if (ruler && canvas && canvas->control()) canvas->elementsManager().removeElement(canvas->area(), ruler);
}

}  // namespace chart
