// The default state of the touch chart: thresholds that suit a finger, and a magnifier while it holds an element.
#pragma once

#include "chart/control/DefaultController.h"
#include "mobile/chart/tools/MagnifyingGlass.h"

namespace mobile {

class DefaultMobileController : public chart::DefaultController {
public:
    DefaultMobileController();

    void deactivate() override;
    void onMouseDown(const stage::PointerEvent& event, chart::ChartCanvas& canvas) override;
    void onMouseMove(const stage::PointerEvent& event, chart::ChartCanvas& canvas) override;
    void onMouseUp(const stage::PointerEvent& event, chart::ChartCanvas& canvas) override;
    void onPressAbandoned() override;

protected:
    virtual void adjustLoupePosition(const stage::PointerEvent& event) { mLoupe->trackMove(event.point); }

    const std::shared_ptr<MagnifyingGlass> mLoupe = stage::make<MagnifyingGlass>();
};

}  // namespace mobile
