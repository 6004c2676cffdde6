// Turns a drag into moves of one part of one element.
#pragma once

#include <memory>
#include <vector>

#include "chart/elements/ElementPart.h"
#include "chart/frames/DragDealer.h"
#include "chart/host/CursorManager.h"

namespace chart {

class ChartCanvas;
class ChartElement;

class MoveDealer final : public DragDealer {
public:
    void startMove(const stage::PointerEvent& event, ChartCanvas& canvas,
                   const std::shared_ptr<ChartElement>& element, ElementPart part);
    void abandonMove();  // the element stays where it is and is not told

protected:
    void doDrag(int bars, double units) override;
    void doDragScreen(double dx, double dy) override;
    void onDragStep() override;
    void onStopDrag() override;

private:
    std::shared_ptr<ChartCanvas> canvas() const;    // null once its area has been removed
    std::shared_ptr<ChartElement> element() const;  // null once it has been removed

    std::weak_ptr<ChartElement> mElement;
    ElementPart mPart = noPart;
    std::vector<base::Point> mPoints;
    bool mMoved = false, mWasSelected = false;
    int mCursorId = CursorManager::NO_CURSOR;
};

}  // namespace chart
