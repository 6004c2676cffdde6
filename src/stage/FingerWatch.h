// Follows the first finger from a press to its release, wherever it moves: for a drag, or a button held down.
//
//     mFinger.follow(*stage(), [this](PointerEvent& move) { ... }, [this](PointerEvent* release) { ... });
#pragma once

#include <functional>

#include "base/Subscription.h"
#include "stage/Events.h"

namespace stage {

class Stage;

class FingerWatch {
public:
    using Moved = std::function<void(PointerEvent& move)>;
    using Ended =
        std::function<void(PointerEvent* release)>;  // gets the release event, or null if the touch was cancelled

    void follow(Stage& stage, Moved moved, Ended ended);  // from inside a "mouseDown"
    void end();                                           // stops without calling back
    bool isFollowing() const { return static_cast<bool>(mRelease); }

private:
    base::Subscription mMove, mRelease, mGone;
};

}  // namespace stage
