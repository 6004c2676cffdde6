/*
 * Puts a view on the stage as a popup and undoes everything when the view leaves. Showing
 * subscribes to the view's events, lists the dialog as open, adds the view and then sets the veil,
 * the position and the focus. Closing merely removes the view; the clean-up hangs on the removed
 * event and so runs however the view was taken away.
 */
#include "mobile/shell/PopupHost.h"

#include "mobile/screens/OpenDialogs.h"
#include "mobile/shell/KeyboardNavigation.h"
#include "mobile/shell/MobileApplicationBase.h"
#include "mobile/shell/TradingApplication.h"
#include "stage/FocusManager.h"
#include "stage/PopupManager.h"
#include "stage/Stage.h"
#include "stage/text/TextInput.h"

namespace mobile {

void PopupHost::show(stage::DisplayObject* parent) {
    auto& application = TradingApplication::instance().view();
    auto* stage = application.stage();
    // Leaves before anything is subscribed or listed, so a dialog that cannot be shown has nothing
    // to undo.
    if (!stage || stage->isCovered()) return;
    const auto self = shared_from_this();
    // Subscribed before the view is added, so that the event is not missed, and ended at the first
    // one, so that the controller is initialized once.
    mInitialize = mView->subscribe(stage::initialize, [this](base::Event&) {
        mInitialize.end();
        dispatchDialogEvent(ui::FXDialogEvent::INITIALIZE);
        viewInitialized();
    });
    mRemoved = mView->subscribe(stage::removed, [this](base::Event&) { viewRemoved(); });
    mFocusBefore = std::dynamic_pointer_cast<stage::TextInput>(
        stage->focus().focused() ? stage->focus().focused()->shared_from_this() : nullptr);
    // Taken before the view is added, because afterwards the new popup could itself be the topmost
    // modal one.
    const auto beneath = stage->popups().topmostModal();
    openDialogs().add(self, controller(), stage->lock());
    auto* owner = parent ? parent->asComponent() : nullptr;
    stage->popups().add(mView, owner ? owner : &application, isModal());
    if (!mView->parent()) return;  // its own controller has closed it
    if (mOpensByItself)
        stage->taps().appearedByItself(*mView);
    else
        stage->taps().opensPage();
    // The popup beneath may have left the stage while this one was being added and initialized, so
    // its stage is checked again.
    if (isModal() && beneath && beneath->stage()) mVeil.lay(*beneath);
    stage->popups().center(*mView);
    shown();
    mBack = mView->subscribe(stage::backPressed, [this](base::Event&) {
        TypedText::leave(*mView, [this] { KeyboardNavigation::refuse(*mView); });
    });
    KeyboardNavigation::focusTopmostPopup(*stage);
}

bool PopupHost::close() {
    // Removing the view leads to viewRemoved, which takes this object off the list of open
    // dialogs. That entry may be the last owner, so this reference keeps the object alive until
    // the method returns.
    const auto keepAlive = shared_from_this();
    if (auto* stage = mView->stage()) stage->popups().remove(*mView);
    return true;
}

void PopupHost::viewRemoved() {
    const auto kept = openDialogs().remove(*this);  // also when somebody else took the view away
    auto& application = TradingApplication::instance().view();
    if (auto* stage = application.stage()) stage->taps().uncovered(*mView);
    mRemoved.end();
    mBack.end();
    mVeil.lift();
    // Runs after this method has ended, when the host may be gone, so it captures the field and
    // not the host.
    application.callLater([field = mFocusBefore] {
        KeyboardNavigation::focusAfterPopup(TradingApplication::instance().view(), field);
    });
    dispatchDialogEvent(ui::FXDialogEvent::FINALIZE);
}

}  // namespace mobile
