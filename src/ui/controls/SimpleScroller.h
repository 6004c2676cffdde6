// Scrolls the content of a viewport sideways: with the finger, to one of its ends after a flick, or by code.
#pragma once

#include <chrono>
#include <memory>
#include <optional>

#include "base/Subscription.h"
#include "base/drawing/Geometry.h"

namespace stage {
class Animation;
class Component;
struct TouchEvent;
}  // namespace stage

namespace ui {

class ISimpleViewport;

class SimpleScroller {
public:
    static constexpr std::chrono::milliseconds SWIPE_DELAY{200};  // the longest press that can end in a flick

    // Both arguments are the same object, which owns this one.
    SimpleScroller(ISimpleViewport& viewport, stage::Component& component);
    ~SimpleScroller();

    bool isScrollable() const;  // there is more content than room
    bool isScrolling() const { return mPress.has_value(); }
    void animateScroll(double target, double milliseconds = 400);

private:
    struct Press {
        int finger;
        std::chrono::milliseconds time;
        base::Point point;
        double position;  // of the content
        bool scrolls = false;
    };
    struct Flick {
        double target, milliseconds;
    };
    void press(stage::TouchEvent& event);
    void move(stage::TouchEvent& event);
    void out(stage::TouchEvent& event);
    void release(stage::TouchEvent& event);
    std::optional<Flick> flick(const stage::TouchEvent& event) const;
    void letGo();

    ISimpleViewport& mViewport;
    stage::Component& mComponent;
    std::optional<Press> mPress;
    std::unique_ptr<stage::Animation> mAnimation;
    base::Subscription mBegin, mMove, mOut, mEnd, mRemoved;
};

}  // namespace ui
