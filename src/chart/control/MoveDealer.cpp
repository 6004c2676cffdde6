/*
 * Moves one part of a chart element from press to release. startMove notes the part and its points
 * and starts the drag of the base class, whose callbacks then bring distances in bars and prices
 * or on the screen. The element is looked up again at each step, so one that is removed during the
 * drag is no longer moved.
 */
#include "chart/control/MoveDealer.h"

#include "chart/control/ChartArea.h"
#include "chart/control/ChartCanvas.h"
#include "chart/elements/ICancellableMove.h"
#include "chart/elements/manager/ChartElementsManager.h"

namespace chart {

void MoveDealer::startMove(const stage::PointerEvent& event, ChartCanvas& canvas, const ElementRef& element,
                           ElementPart part) {
    mElement = element;
    mPart = part;
    mPoints = element->getPartPoints(part);
    mMoved = false;
    // Taken at the press, so that the release can tell a click on an already selected element.
    mWasSelected = element->selected();
    startDrag(event, canvas, *canvas.converter());
    if (const auto cursor = element->getCursorClass(part); !cursor.empty()) {
        mCursorId = CursorManager::instance().setCursor(cursor, CursorManager::Priority::medium,
                                                        element->getCursorOffset(cursor));
    }
}

void MoveDealer::abandonMove() {
    if (isDragging()) {
        CursorManager::instance().removeCursor(mCursorId);
        // Uses the stored element directly, so one that has left its area but is still alive is
        // cancelled too.
        if (const auto moved = std::dynamic_pointer_cast<ICancellableMove>(mElement.lock())) moved->cancelMove();
    }
    abandonDrag();
}

std::shared_ptr<ChartCanvas> MoveDealer::canvas() const {
    // The cast holds because startMove passes a ChartCanvas to startDrag.
    auto dragged = std::static_pointer_cast<ChartCanvas>(parent());
    return dragged && dragged->control() ? dragged : nullptr;
}

ElementRef MoveDealer::element() const {
    auto moved = mElement.lock();
    return moved && canvas() && std::ranges::count(canvas()->elementsManager().getElements(canvas()->area()), moved)
               ? moved
               : nullptr;
}

// The units are prices, counted downwards.
void MoveDealer::doDrag(int bars, double units) {
    const auto moved = element();
    if (!moved) return;
    // All points are calculated before the first is moved, so no calculation sees a half-moved
    // element.
    for (int i = 0; i < std::ssize(mPoints); ++i)
        moved->calculatePartPoint(bars, -units, mPart, mPoints[i], i, moved->getPartSnapping(mPart, i));
    for (int i = 0; i < std::ssize(mPoints); ++i) moved->movePartPoint(mPart, i, mPoints[i]);
    moved->move(bars, -units, mPart);
}

void MoveDealer::doDragScreen(double dx, double dy) {
    if (const auto moved = element()) moved->moveScreen(dx, dy, mPart);
}

void MoveDealer::onDragStep() {
    mMoved = true;
    if (const auto moved = element()) moved->draw();
}

void MoveDealer::onStopDrag() {
    DragDealer::onStopDrag();
    CursorManager::instance().removeCursor(mCursorId);
    const auto moved = element();
    if (!moved) return;
    // A click without a drag step on a selected element clears the selection and does not reach
    // stopMove. The canvas exists here, as element() gives null without one.
    if (!mMoved && mWasSelected) return canvas()->elementsManager().unSelectAll();
    const base::Point pointer = canvas()->pointer();
    moved->stopMove(pointer.x, pointer.y);
}

}  // namespace chart
