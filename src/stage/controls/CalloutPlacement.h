// Calculates where a callout lies relative to the control that it points at.
#pragma once

#include "base/drawing/Geometry.h"

namespace stage {

struct CalloutPlacement {
    // Along one axis. `before` and `after` are outside the owner; `start` aligns the left or top edges.
    enum class Position { automatic, before, start, middle, after };
    enum class Arrow { none, left, right, up, down };  // the direction in which it points

    struct Result {
        base::Point corner;
        Arrow arrow = Arrow::none;  // none if the callout covers its owner
    };

    Position horizontal = Position::automatic, vertical = Position::automatic;

    // Takes the first side of the owner that has room, starting with the requested one. The result is always inside
    // `screen` if the size allows it. `distance` is the room between owner and callout.
    Result place(base::Size size, const base::Rect& owner, const base::Rect& screen, double distance) const;
};

}  // namespace stage
