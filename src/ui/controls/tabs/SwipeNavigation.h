// Finds horizontal swipes anywhere on the stage before the controls under the finger do, and turns each into a
// change of page that follows the finger.
#pragma once

#include <memory>
#include <optional>

#include "base/Subscription.h"
#include "base/drawing/Geometry.h"

namespace stage {
class Stage;
struct PointerEvent;
}  // namespace stage

namespace ui {

class ISwipeNavigationTarget;
class SwipeViewTransition;

class SwipeNavigation {
public:
    ~SwipeNavigation();

    void initialize(ISwipeNavigationTarget& target, stage::Stage& stage);  // call it again to change the target
    void finalize();                                                       // call it before the target is destroyed

private:
    void press(stage::PointerEvent& event);
    void move(stage::PointerEvent& event);
    void release(stage::PointerEvent& event);
    void start(int step);
    void cancelled();
    void reset();

    ISwipeNavigationTarget* mTarget = nullptr;
    stage::Stage* mStage = nullptr;
    std::optional<base::Point> mPress;  // from which a swipe may still begin
    bool mStarted = false;              // the current finger is swiping; no other object gets its events
    bool mAnimating = false;
    std::shared_ptr<SwipeViewTransition> mTransition;  // of the latest swipe
    base::Subscription mDown, mMove, mUp, mEnd, mCancel;
};

}  // namespace ui
