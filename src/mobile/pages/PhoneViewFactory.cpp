/*
 * Picks the transitions of the phone's pages. Dialogs get the slide transitions unless the caller
 * brings others, and the settings screen changes the defaults of the root navigator.
 */
#include "mobile/pages/PhoneViewFactory.h"

#include "mobile/pages/MobileDialogImpl.h"
#include "stage/navigation/DialogSlideViewTransition.h"
#include "stage/navigation/ViewNavigator.h"

namespace mobile {

void PhoneViewFactory::showDialog(const std::shared_ptr<ui::IFXDialogController>& controller,
                                  stage::ViewNavigator* navigator, Transition open, Transition close) {
    // Each missing transition is filled in separately. With `open` given and `close` null, the
    // page opens with the caller's transition and leaves with closeDialogTransition().
    ViewFactoryBase::showDialog(controller, navigator, open ? std::move(open) : openDialogTransition(),
                                close ? std::move(close) : closeDialogTransition());
}

PhoneViewFactory::Transition PhoneViewFactory::openDialogTransition() const {
    return stage::DialogSlideViewTransition::opening();
}
PhoneViewFactory::Transition PhoneViewFactory::closeDialogTransition() const {
    return stage::DialogSlideViewTransition::closing();
}

PhoneViewFactory::Made<ViewControllerBase> PhoneViewFactory::settings() {
    // From the first visit to the settings on, pages without a transition of their own slide sideways.
    rootNavigator().setDefaultPushTransition(pushPageTransition());
    // Push and pop defaults are set as a pair, so that going back matches going forward.
    rootNavigator().setDefaultPopTransition(popPageTransition());
    return make(Screen::settings);
}

}  // namespace mobile
