// A control that a SimpleScroller moves sideways under the finger. It keeps the content and its position itself.
#pragma once

#include <optional>

#include "base/drawing/Geometry.h"

namespace stage {
class DisplayObject;
}

namespace ui {

class ISimpleViewport {
public:
    virtual ~ISimpleViewport() = default;

    // 0 shows the start of the content; what lies further right has negative positions.
    virtual double horzScrollPosition() const = 0;
    virtual void setHorzScrollPosition(double position) = 0;
    virtual double minHorzScrollPosition() const = 0;  // the control's width less that of its content
    virtual double contentWidth() const = 0;

    virtual bool isScrollControl(const stage::DisplayObject& target) const = 0;  // true for its own scroll buttons
    virtual bool canStartScroll(base::Point point) const = 0;                    // points are on the stage

    virtual void startScroll(std::optional<base::Point> press) = 0;  // nullopt for an animated scroll
    virtual void onScrolled() = 0;                                   // the finger is about to move the content
    virtual void stopScroll() = 0;  // the finger was lifted, or the animation has ended
    // The finger has moved too far to tap, or was lost: undo what the press began. `stopScroll` follows.
    virtual void cancelScroll() = 0;
};

}  // namespace ui
