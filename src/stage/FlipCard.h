// Two pictures back to back that turn about the card's middle.
#pragma once

#include "stage/DisplayObject.h"

namespace stage {

class FlipCard final : public DisplayObject {
public:
    enum class Axis { horizontal, vertical };

    // `place` is in the parent's coordinates. A side without a picture is empty.
    FlipCard(const std::optional<Snapshot>& front, const std::optional<Snapshot>& back, Rect place, Axis axis);

    void turnTo(double degrees);  // 0 shows the front, 180 the back

private:
    std::shared_ptr<DisplayObject> addSide(const std::optional<Snapshot>& picture);

    const Rect mPlace;
    const Axis mAxis;
    const std::shared_ptr<DisplayObject> mFront, mBack;
};

}  // namespace stage
