// Lets the finger move the content of a group, throw it and pull it past its ends. Otherwise no empty space follows
// the content, also when that becomes shorter or the view higher.
//
// It dispatches "touchInteractionStart" when the content starts to follow the finger, and "touchInteractionEnd"
// when it has stopped. A press that became a drag causes no click and selects nothing.
#pragma once

#include "stage/Animation.h"
#include "stage/FingerWatch.h"
#include "stage/Group.h"
#include "stage/SkinnableComponent.h"

namespace stage {

class Scroller : public SkinnableComponent {
public:
    Scroller();
    ~Scroller() override;

    Group* viewport() const { return mViewport.get(); }
    virtual void setViewport(std::shared_ptr<Group> viewport);  // moved by its scroll positions
    bool isMoving() const { return mMoving; }                   // from the start of a touch interaction to its end

protected:
    // Called when the finger is lifted. Velocities are in pixels per millisecond, positive towards the end of the
    // content. An override must finally call `settled`.
    virtual void performThrow(double velocityX, double velocityY);
    void settled();
    // Whether a drag along this axis is this scroller's.
    virtual bool canScroll(bool vertical) const;

    void createChildren() override;
    void updateDisplayList(double width, double height) override;
    bool isHit(Point point) const override { return backgroundBox().contains(point); }

private:
    struct Step {
        std::chrono::milliseconds time;
        Point point;
    };
    Point end() const;  // the greatest scroll positions, without overscroll
    Point velocity(std::chrono::milliseconds now) const;
    void press(PointerEvent& event);
    void move(PointerEvent& event);
    void wheel(PointerEvent& event);
    void begin();
    void letGo(PointerEvent* release);  // null if the touch was cancelled
    void moveTo(double position, bool vertical);
    void stayInContent();

    std::shared_ptr<Group> mViewport;
    Point mPressed, mStart;  // of the finger, and the scroll positions then
    std::vector<Step> mSteps;
    bool mDragging = false, mMoving = false, mCaught = false;
    bool mAcross = false, mDown = false;  // the axes that this drag moves
    double mWheelRest = 0;                // the fraction of a pixel that the wheel has not moved the content yet
    std::unique_ptr<Animation> mThrow;
    base::Subscription mPress, mWheel, mContent;
    FingerWatch mFinger;
};

}  // namespace stage
