#include "chart/control/EraserController.h"

#include "chart/control/ChartCanvas.h"
#include "chart/control/ChartControl.h"
#include "chart/host/ChartStateEvent.h"

namespace chart {

ElementRef EraserController::getHitElement(base::Point point, const ChartCanvas& canvas) {
    const auto [x, y] = canvas.globalToLocal(point);
    for (const auto& element : canvas.elementsManager().getElements(canvas.area())) {
        if (element->isVisible() && element->hit(x, y)) return element;
    }
    return nullptr;
}

void EraserController::onClick(const stage::PointerEvent& event, ChartCanvas& canvas) {
    const auto element = getHitElement(event.point, canvas);
    if (!element || !element->removable() || !element->type().isVisible()) return;
    auto& control = *canvas.control();  // the canvas may be removed with its last indicator
    control.elementsManager().removeElementFrom(canvas.area(), element);
    if (!control.elementsManager().containsElements())
        control.dispatch(ChartStateEvent(ChartStateEvent::STATE_CHANGED, ChartState::DEFAULT));
}

}  // namespace chart
