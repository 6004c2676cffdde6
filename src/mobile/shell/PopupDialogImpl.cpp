/*
 * Keeps open dialogs in two lists of the current context, one for permanent dialogs and one for
 * the rest. Closing all and asking for open ones concern only the second list.
 */
#include "mobile/shell/PopupDialogImpl.h"

#include "base/Context.h"
#include "mobile/screens/OpenDialogs.h"

namespace mobile {

namespace {

// The context finds its objects by type, so two empty types are enough to get two separate lists.
struct OpenPopupDialogs : OpenDialogs {};
struct PermanentPopupDialogs : OpenDialogs {};

}  // namespace

OpenDialogs& PopupDialogImpl::openDialogs() const {
    // PopupHost asks for the list when it adds the dialog and again when it removes it, so
    // mPermanent must not change in between.
    if (mPermanent) return base::Context::current().get<PermanentPopupDialogs>();
    return base::Context::current().get<OpenPopupDialogs>();
}
void PopupDialogImpl::closeAll() { base::Context::current().get<OpenPopupDialogs>().closeAll(); }
bool PopupDialogImpl::hasOpen() { return !base::Context::current().get<OpenPopupDialogs>().isEmpty(); }

void PopupDialogImpl::setBusy(bool busy) {
    FXDialogBase::setBusy(busy);
    mDialogView.setBusy(busy);
}

}  // namespace mobile
