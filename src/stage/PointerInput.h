// Turns touches into events: a touch event for each step, for the first finger also the matching mouse event, and a
// click after a release. There is no pointer capture: the object now under the finger gets the event.
//
// A finger that has moved does not tap: it gets no click, and its "mouseUp" is prevented. The same holds if the
// popup under it has changed by itself since the press. Where the TapGuard takes no tap, a finger is ignored until
// it moves.
#pragma once

#include <chrono>
#include <memory>
#include <vector>

#include "stage/Events.h"
#include "stage/TapGuard.h"

namespace stage {

class Stage;

struct Touch {
    enum class Phase { begin, move, end, cancel };

    int finger = 0;  // as the device names it
    Phase phase = Phase::begin;
    base::Point point;
    std::chrono::milliseconds time{0};
};

class PointerInput {
public:
    explicit PointerInput(Stage& stage) : mStage(stage), mTaps(stage) {}

    void touch(const Touch& touch);
    void cancelAll();  // cancels all touches
    void scroll(base::Point point, double way);
    double notch() const;  // the pixels that a notch of the wheel scrolls
    bool claimDrag(const DisplayObject& taker);
    base::Point position() const { return mPosition; }  // of the first finger, where it was last
    TapGuard& taps() { return mTaps; }

private:
    using Object = std::shared_ptr<DisplayObject>;
    struct Finger {
        int device;
        int number;  // increases with every new finger and is never reused
        bool first;
        base::Point start;
        TapGuard::Target target;  // what lay there then
        bool ignored;             // until it moves
        bool moved = false;       // too far for a tap
        Object under = {};        // what got the last touch event
        Object pointed = {};      // what got the last mouse event
        Object pressed = {};
    };

    Object objectAt(base::Point point) const;
    Finger* find(int device);
    void raise(base::EventType<TouchEvent> type, const Object& target, const Finger& finger, const Touch& touch,
               Object related = {});
    bool raise(base::EventType<PointerEvent> type, const Object& target, const Touch& touch, Object related = {},
               bool prevented = false);
    void cancel(int device);
    void noteDrag(const Touch& touch);
    Object over(const Finger& finger, const Object& under);
    void press(Finger finger, const Touch& touch);
    void move(Finger& finger, const Touch& touch, const Object& now);
    void release(Finger finger, const Touch& touch);
    void roll(Object from, const Object& to, const Touch& touch);

    Stage& mStage;
    TapGuard mTaps;
    std::vector<Finger> mFingers;
    int mLastNumber = 0;
    base::Point mPosition;
    double mWheelRest = 0;                  // the fraction of a notch that was not reported yet
    std::uint64_t mDragger = 0;             // the serial number of the object that has claimed the drag
    std::weak_ptr<DisplayObject> mClicked;  // for the second click
    std::chrono::milliseconds mClickTime{-1000};
};

}  // namespace stage
