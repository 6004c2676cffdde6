/*
 * Sends a dialog's INITIALIZE event when its callout is shown and FINALIZE when it is closed or
 * removed, with mShown pairing the two.
 */
#include "mobile/screens/CalloutDialogImpl.h"

#include <utility>

#include "stage/Component.h"
#include "stage/Events.h"

namespace mobile {

void CalloutDialogImpl::show(stage::DisplayObject* callout) {
    if (mShown || !callout || !callout->asComponent()) return;
    mShown = true;
    mCallout = std::static_pointer_cast<stage::Component>(callout->shared_from_this());
    callout->keep(callout->subscribe(
        stage::removed, [self = shared_from_this(), keepAlive = controller()](base::Event&) { self->close(); }));
    dispatchDialogEvent(ui::FXDialogEvent::INITIALIZE);
}

bool CalloutDialogImpl::close() {
    // The flag is cleared before the event goes out, so a close called from a handler returns here
    // without a second FINALIZE.
    if (!std::exchange(mShown, false)) return true;
    const auto keepAlive = shared_from_this();
    dispatchDialogEvent(ui::FXDialogEvent::FINALIZE);
    mCallout.reset();
    return true;
}

}  // namespace mobile
