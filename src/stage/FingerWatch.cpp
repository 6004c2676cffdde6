#include "stage/FingerWatch.h"

#include "stage/Stage.h"

namespace stage {

void FingerWatch::follow(Stage& stage, Moved moved, Ended ended) {
    const auto finish = [this, ended = std::move(ended)](PointerEvent* release) {
        end();
        ended(release);
    };
    if (moved)
        mMove = stage.subscribe(mouseMove, std::move(moved), {.capture = true});
    else
        mMove.end();
    mRelease = stage.subscribe(mouseUp, [finish](PointerEvent& event) { finish(&event); }, {.capture = true});
    // The stage gets "rollOut" when the finger is lifted or lost, even if a listener has stopped the release event.
    mGone = stage.subscribe(rollOut, [finish](PointerEvent&) { finish(nullptr); });
}

void FingerWatch::end() {
    mMove.end();
    mRelease.end();
    mGone.end();
}

}  // namespace stage
