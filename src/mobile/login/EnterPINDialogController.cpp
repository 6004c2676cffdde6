/*
 * Copies the typed text into PIN before the dialog closes with OK.
 */
#include "mobile/login/EnterPINDialogController.h"

#include "ui/contracts/IFXEditBox.h"

namespace mobile {

void EnterPINDialogController::onOK() {
    PIN = getEdit("pinEdit")->text();
    close(ui::FXDialogResult::OK);
}

}  // namespace mobile
