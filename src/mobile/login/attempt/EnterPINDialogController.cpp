/*
 * Hands back the text of the "pinEdit" box on OK; otherwise PIN stays empty. The focus is set only
 * once the box reports that its creation is complete.
 */
#include "mobile/login/attempt/EnterPINDialogController.h"

#include "stage/Events.h"
#include "ui/contracts/IFXEditBox.h"

namespace mobile {

void EnterPINDialogController::onInitializeComplete() {
    const auto edit = getEdit("pinEdit");
    mShown =
        edit->events().subscribe(stage::creationComplete, [edit = edit.get()](base::Event&) { edit->setFocus(); });
}

void EnterPINDialogController::onOK() {
    PIN = getEdit("pinEdit")->text();
    close(ui::FXDialogResult::OK);
}

}  // namespace mobile
