// Shows pages side by side, of which a swipe brings the next or the one before.
#pragma once

#include <memory>

#include "base/drawing/Geometry.h"

namespace ui {

class SwipeViewTransition;

class ISwipeNavigationTarget {
public:
    virtual ~ISwipeNavigationTarget() = default;

    // -1: the page before; 1: the next one. It must come with this transition, which the finger drives.
    // False when there is nothing to change.
    virtual bool startNavigate(int step, std::shared_ptr<SwipeViewTransition> transition) = 0;
    virtual void cancelNavigate() = 0;  // the finger went back: show the page of before, at once
    virtual bool canStartNavigationAt(base::Point point) const = 0;  // on the stage
};

}  // namespace ui
