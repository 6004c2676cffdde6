// The ruler state of the touch chart: the measurement is shown in a label, and a magnifier follows the finger.
#pragma once

#include "chart/control/RulerController.h"
#include "mobile/chart/tools/MagnifyingGlass.h"

namespace mobile {

class MobileRulerController final : public chart::RulerController {
public:
    void deactivate() override { onPressAbandoned(); }
    void onMouseDown(const stage::PointerEvent& event, chart::ChartCanvas& canvas) override;
    void onMouseMove(const stage::PointerEvent& event, chart::ChartCanvas& canvas) override;
    // However the touch ends, the ruler ends with it.
    void onMouseUp(const stage::PointerEvent&, chart::ChartCanvas&) override { onPressAbandoned(); }
    void onMouseOut(const stage::PointerEvent&, chart::ChartCanvas&) override { onPressAbandoned(); }
    void onPressAbandoned() override;
    void onSecondFinger() override { onPressAbandoned(); }

protected:
    std::shared_ptr<chart::Ruler> createRuler() override;

private:
    const std::shared_ptr<MagnifyingGlass> mLoupe = stage::make<MagnifyingGlass>();
};

}  // namespace mobile
