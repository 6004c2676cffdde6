// The crosshair state: a finger drags the crosshair or scrolls the chart, and cannot take any other element. The
// magnifier follows the crosshair, not the finger.
#pragma once

#include "mobile/chart/tools/DefaultMobileController.h"

namespace mobile {

class CrosshairElement;

class CrosshairController final : public DefaultMobileController {
public:
    CrosshairController() { mMoveElementDelay = {}; }

    void activate(chart::ChartControl& control) override;
    void deactivate() override;
    void onMouseDown(const stage::PointerEvent& event, chart::ChartCanvas& canvas) override;
    void onMouseMove(const stage::PointerEvent& event, chart::ChartCanvas& canvas) override;

protected:
    void adjustLoupePosition(const stage::PointerEvent&) override {}
    std::shared_ptr<chart::ChartElement> hitTestElement(base::Point point, bool hover,
                                                        const chart::ChartCanvas& canvas) override;

private:
    void removeCrosshair();

    std::weak_ptr<CrosshairElement> mElement;
};

}  // namespace mobile
