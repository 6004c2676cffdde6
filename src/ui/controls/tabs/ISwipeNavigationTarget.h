// A component whose pages a swipe can change to the next or the previous one.
#pragma once

#include <memory>

#include "base/drawing/Geometry.h"

namespace ui {

class SwipeViewTransition;

class ISwipeNavigationTarget {
public:
    virtual ~ISwipeNavigationTarget() = default;

    // `step` is -1 for the previous page and 1 for the next. Show it with this transition, which the finger drives.
    // False if there is no such page.
    virtual bool startNavigate(int step, std::shared_ptr<SwipeViewTransition> transition) = 0;
    virtual void cancelNavigate() = 0;  // the swipe was cancelled: show the earlier page again at once
    virtual bool canStartNavigationAt(base::Point point) const = 0;  // on the stage
};

}  // namespace ui
