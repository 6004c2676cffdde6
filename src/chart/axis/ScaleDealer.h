// Zooms the chart by a drag along an axis: up and down on a price axis, sideways on the time axis.
#pragma once

#include "chart/frames/DragDealer.h"

namespace chart {

class IRuleCanvas;

class ScaleDealer final : public DragDealer {
public:
    enum Direction { XDIR = 1, YDIR = 2 };
    static constexpr double SCALE_HORZ_STEP = 12;  // pixels of sideways travel per zoom step

    void setDirection(Direction direction) { mDirection = direction; }
    void setCanvas(IRuleCanvas* canvas) { mCanvas = canvas; }  // with null, a running drag has no more effect

    void startDrag(const stage::PointerEvent& press, stage::Component& rule, IConverter& converter) override;
    void onDrag(const stage::PointerEvent& move) override;

protected:
    void doDrag(int bars, double pixels) override;
    void onStopDrag() override;  // raises "gridScale"

private:
    IConverter* converter() const;
    void scaleHorizontally(double stageX);

    Direction mDirection = XDIR;
    double mScaleStartX = 0;
    IRuleCanvas* mCanvas = nullptr;
};

}  // namespace chart
