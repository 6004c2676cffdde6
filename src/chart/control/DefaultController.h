// The controller of the default state: a press selects, a drag moves the selected element or scrolls, a tap clicks.
//
// A drag that starts on the element that was already selected moves it at once. On a newly selected element it
// scrolls, unless the finger has rested for the move delay. A drag never changes from one to the other.
#pragma once

#include <chrono>
#include <memory>
#include <optional>

#include "chart/control/BaseController.h"
#include "chart/control/MoveDealer.h"
#include "chart/control/ScrollDealer.h"

namespace chart {

class DefaultController : public BaseController {
public:
    // The element under a point of the stage: that on the highest layer, and of equals the last in the list, or the
    // nearest of those that return a distance.
    static std::shared_ptr<ChartElement> getHitElement(base::Point point, bool hover, const ChartCanvas& canvas);

    void onMouseDown(const stage::PointerEvent& event, ChartCanvas& canvas) override;
    void onMouseMove(const stage::PointerEvent& event, ChartCanvas& canvas) override;
    void onMouseUp(const stage::PointerEvent& event, ChartCanvas& canvas) override;
    void onClick(const stage::PointerEvent& event, ChartCanvas& canvas) override;
    void onMouseOut(const stage::PointerEvent& event, ChartCanvas& canvas) override;  // calls `onMouseUp`
    void onPressAbandoned() override;
    void onKeyUp(const stage::KeyEvent& event, ChartControl& control) override;
    Cursor cursorClass() const override {
        return mScrollDealer.isDragging() ? mScrollDealer.cursorClass() : Cursor();
    }

protected:
    virtual std::shared_ptr<ChartElement> hitTestElement(base::Point point, bool hover, const ChartCanvas& canvas) {
        return getHitElement(point, hover, canvas);
    }
    bool isDraggingElement() const;  // the press was on an element other than an indicator

    double mClickAffordance = 0;  // the travel in pixels below which a move is not yet a drag
    std::chrono::milliseconds mMoveElementDelay{0};

private:
    enum class Gesture { tap, scroll, elementMove, cancelled };

    void hitOverElement(base::Point point, bool hover, ChartCanvas& canvas);
    void leaveOverElement(ChartCanvas& canvas);
    void showCursorOf(const ChartElement& element, ElementPart part);
    bool moveElement(const stage::PointerEvent& event, ChartCanvas& canvas);
    void scroll(const stage::PointerEvent& event, ChartCanvas& canvas);

    std::optional<stage::PointerEvent> mPress;
    Gesture mGesture = Gesture::tap;
    bool mSelectionUnchanged = false;  // by the press
    std::weak_ptr<ChartElement> mOverElement;
    ElementPart mOverPart = noPart;
    int mCursorId = CursorManager::NO_CURSOR;
    ScrollDealer mScrollDealer;
    MoveDealer mMoveDealer;
};

}  // namespace chart
