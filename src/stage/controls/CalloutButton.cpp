#include "stage/controls/CalloutButton.h"

#include "stage/Events.h"

namespace stage {

CalloutButton::CalloutButton() : mDropDown(*this, [this] { return openCallout(); }, [this] { calloutClosed(); }) {
    keep(subscribe(click, [this](PointerEvent&) { mDropDown.isOpen() ? closeDropDown() : openDropDown(); }));
}

void CalloutButton::openDropDown() {
    if (mDropDown.isOpen()) return;
    const auto keepAlive = shared_from_this();
    mDropDown.openDropDown();
    if (!mDropDown.isOpen()) return;
    dispatch(base::Event(dropDownOpen));
    if (mCallout) mCallout->updatePopUpPosition();  // the listeners have filled it
}

std::shared_ptr<Callout> CalloutButton::openCallout() {
    mCallout = mFactory ? mFactory() : nullptr;
    if (mCallout) mCallout->open(*this);
    return mCallout;
}

void CalloutButton::calloutClosed() {
    const auto keepAlive = shared_from_this();
    dispatch(base::Event(dropDownClose));
    if (!mDropDown.isOpen()) mCallout.reset();
}

}  // namespace stage
