/*
 * Builds the PIN prompt: two lines of explanation above a password box. EnterPINDialogController
 * finds the box by the name "pinEdit", so the name must stay the same in both.
 */
#include "mobile/login/attempt/EnterPINPopup.h"

#include "base/LocalizedText.h"
#include "config/texts/ViewResourceId.h"
#include "stage/styles/ByDevice.h"
#include "ui/controls/FXEditBox.h"

namespace mobile {

using config::ViewResourceId;

phone::EnterPINPopup::EnterPINPopup() {
    addStyleType("EnterPINPopup");
    setTitle(base::localizedText(ViewResourceId::TitlePIN));
    auto edit = stage::make<ui::FXEditBox>();
    edit->setId("pinEdit");
    edit->setDisplayAsPassword(true);
    edit->setPrompt(base::localizedText(ViewResourceId::LbPIN));
    declareMember("pinEdit", edit.get());
    setColumn({message(ViewResourceId::LbPINRequest), message(ViewResourceId::LbEnterPINText), std::move(edit)});
}

// The phone's constructor has already built title, texts and box; only the size is added here.
tablet::EnterPINPopup::EnterPINPopup() {
    setWidth(stage::byDensity(400, 400, 800));
    setHeight(stage::byDensity(290, 290, 580));
}

}  // namespace mobile
