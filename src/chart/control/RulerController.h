// The controller of the ruler state: a ruler measures from the press to the finger until the release.
#pragma once

#include <memory>

#include "chart/control/BaseController.h"

namespace chart {

class Ruler;

class RulerController : public BaseController {
public:
    void onMouseDown(const stage::PointerEvent& event, ChartCanvas& canvas) override;
    void onMouseMove(const stage::PointerEvent& event, ChartCanvas& canvas) override;
    void onMouseUp(const stage::PointerEvent&, ChartCanvas&) override { removeRuler(); }
    void onMouseOut(const stage::PointerEvent&, ChartCanvas&) override { removeRuler(); }
    void onPressAbandoned() override { removeRuler(); }
    double cursorXOffset() const override { return -11; }
    double cursorYOffset() const override { return -12; }

protected:
    virtual std::shared_ptr<Ruler> createRuler();
    std::string_view cursorClassName() const override { return "cursorRuler"; }
    void cancel(ChartControl& control) override;

private:
    void removeRuler();

    std::weak_ptr<Ruler> mRuler;
    std::weak_ptr<ChartCanvas> mCanvas;
};

}  // namespace chart
