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
    // The stage itself is left when the finger is over nothing any more, also when somebody kept the release for
    // himself.
    mGone = stage.subscribe(rollOut, [finish](PointerEvent&) { finish(nullptr); });
}

void FingerWatch::end() {
    mMove.end();
    mRelease.end();
    mGone.end();
}

}  // namespace stage
