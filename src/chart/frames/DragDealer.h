// Turns the travel of a pointer into steps of whole bars and of vertical units. Subclasses scroll, scale or move
// an element by these steps.
#pragma once

#include <memory>

#include "base/EventDispatcher.h"
#include "stage/Component.h"
#include "stage/Events.h"

namespace chart {

class IConverter;

struct DragEvent : base::Event {
    static constexpr base::EventType<DragEvent> STOP{"stop"};

    DragEvent() : Event(STOP) {}
};

class DragDealer : public base::EventDispatcher {
public:
    void setUnitY(double pixels) { mUnitY = pixels; }  // of one vertical unit
    void setStepY(double units) { mStepY = units; }    // of one vertical step
    void setQuantum(bool wholeSteps) { mQuantum = wholeSteps; }

    bool isDragging() const { return mDragging; }
    // The converter is read during this call only. A parent that is destroyed ends the steps.
    virtual void startDrag(const stage::PointerEvent& event, stage::Component& parent, IConverter& converter);
    virtual void onDrag(const stage::PointerEvent& event);
    void stopDrag();
    void abandonDrag() { mDragging = false; }  // without `onStopDrag`

protected:
    virtual void doDrag(int /*bars*/, double /*units*/) {}  // right and down are positive
    virtual void doDragScreen(double /*dx*/, double /*dy*/) {}
    virtual void onDragStep() {}  // once after each pointer move that led to one of the two
    virtual void onStopDrag();    // raises "stop"

    std::shared_ptr<stage::Component> parent() const { return mParent.lock(); }
    base::Point mousePoint() const { return mMousePoint; }  // within the parent

private:
    int slotAt(double x) const;
    double unitsTo(double y) const;

    std::weak_ptr<stage::Component> mParent;
    double mSlotBegin = 0, mSlotWidth = 0;  // of the bar under the start point
    int mSlot = 0;                          // reached by the last step, counted from that bar
    double mStartY = 0;                     // reached by the last step
    base::Point mReported, mMousePoint;
    double mUnitY = 1, mStepY = 1;
    bool mQuantum = false, mDragging = false;
};

}  // namespace chart
