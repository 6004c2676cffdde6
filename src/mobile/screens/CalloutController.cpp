/*
 * Follows the button's drop-down events: opening stores the callout and runs initializeCallout,
 * closing runs finalizeCallout and then drops the callout.
 */
#include "mobile/screens/CalloutController.h"

#include "stage/controls/CalloutButton.h"

namespace mobile {

void CalloutController::initialize() {
    BaseController::initialize();
    mSubscriptions += mButton->subscribe(stage::dropDownOpen, [this](base::Event&) {
        mCallout = mButton->callout();
        initializeCallout();
    });
    mSubscriptions += mButton->subscribe(stage::dropDownClose, [this](base::Event&) {
        if (!mCallout) return;
        finalizeCallout();
        mCallout.reset();
    });
}

void CalloutController::finalize() {
    // Closing comes before the subscriptions are cleared, so that the close event can still reach
    // finalizeCallout.
    if (mCallout) close();
    mSubscriptions.clear();
    BaseController::finalize();
}

void CalloutController::close() { mButton->closeDropDown(); }

}  // namespace mobile
