#include "stage/Skin.h"

#include "stage/Events.h"

namespace stage {

void Skin::setState(std::string state) {
    if (mHasState && mState == state) return;
    mState = std::move(state);
    mHasState = true;
    commitState();
}

void Skin::commitState() {
    setAlpha(mState.find("disabled") == std::string::npos ? 1 : 0.5);
    invalidateDisplay();
    stateChangeComplete();
}

void Skin::stateChangeComplete() { dispatch(base::Event(stage::stateChangeComplete)); }

void Skin::updateDisplayList(double width, double height) {
    graphics().clear();
    drawBackground(width, height);
    layoutParts(width, height);
}

}  // namespace stage
