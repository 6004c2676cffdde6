/*
 * Puts two messages and a masked edit box into the column of a LoginPopup, which already has its
 * Cancel and OK buttons.
 */
#include "mobile/login/EnterPINPopup.h"

#include "base/LocalizedText.h"
#include "config/texts/ViewResourceId.h"
#include "ui/controls/FXEditBox.h"

namespace mobile::phone {

using config::ViewResourceId;

EnterPINPopup::EnterPINPopup() {
    addStyleType("EnterPINPopup");
    setTitle(base::localizedText(ViewResourceId::TitlePIN));
    auto edit = stage::make<ui::FXEditBox>();
    edit->setId("pinEdit");
    edit->setDisplayAsPassword(true);
    edit->setPrompt(base::localizedText(ViewResourceId::LbPIN));
    // EnterPINDialogController::onOK() finds the field by this name.
    declareMember("pinEdit", edit.get());
    setColumn({message(ViewResourceId::LbPINRequest), message(ViewResourceId::LbEnterPINText), std::move(edit)});
}

}  // namespace mobile::phone
