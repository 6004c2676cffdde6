// Turns a drag over a canvas into "gridScroll" events and a final "gridEndScroll", which bubble to the control.
#pragma once

#include "chart/frames/DragDealer.h"
#include "chart/host/ChartCursors.h"
#include "chart/host/ChartGridEvent.h"

namespace chart {

class ScrollDealer final : public DragDealer {
public:
    Cursor cursorClass() const { return mCursors.getCursorClass("cursorHand"); }
    void startScroll(const stage::PointerEvent& event, stage::Component& parent, IConverter& converter) {
        startDrag(event, parent, converter);
    }

protected:
    void doDrag(int bars, double units) override { raise(ChartGridEvent(ChartGridEvent::SCROLL, -bars, units)); }
    void onStopDrag() override {
        DragDealer::onStopDrag();
        raise(ChartGridEvent(ChartGridEvent::END_SCROLL));
    }

private:
    void raise(ChartGridEvent event) const {
        if (const auto canvas = parent()) canvas->dispatch(event);
    }

    ChartCursors mCursors;
};

}  // namespace chart
