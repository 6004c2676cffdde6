// A controller whose click removes the element under it. A host registers it for `ChartState::ERASER`.
#pragma once

#include <memory>

#include "chart/control/BaseController.h"

namespace chart {

class ChartElement;

class EraserController : public BaseController {
public:
    // The first visible element of the area's list that lies under a point of the stage.
    static std::shared_ptr<ChartElement> getHitElement(base::Point point, const ChartCanvas& canvas);

    void onClick(const stage::PointerEvent& event, ChartCanvas& canvas) override;

protected:
    std::string_view cursorClassName() const override { return "cursorEraser"; }
};

}  // namespace chart
