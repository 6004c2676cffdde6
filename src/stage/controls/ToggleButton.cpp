/*
 * Inverts the selection at each click and reports it, with valueCommit going out before change.
 */
#include "stage/controls/ToggleButton.h"

#include "stage/Events.h"

namespace stage {

ToggleButton::ToggleButton() {
    addStyleType("ToggleButton");
    mClick = subscribe(click, [this](PointerEvent&) { toggle(); });
}

void ToggleButton::setSelected(bool selected) {
    if (mSelected == selected) return;
    mSelected = selected;
    invalidateSkinState();
    dispatch(base::Event(valueCommit));
}

void ToggleButton::toggle() {
    // A listener of valueCommit may release the last other owner, and change is still to be
    // dispatched.
    const auto keepAlive = shared_from_this();
    setSelected(!mSelected);
    dispatch(base::Event(change));
}

std::string ToggleButton::skinState() const { return Button::skinState() + (mSelected ? "AndSelected" : ""); }

}  // namespace stage
