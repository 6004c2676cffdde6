#include "mobile/login/EnterPINPopup.h"

#include "config/ViewResourceId.h"
#include "mobile/screens/ScreenText.h"
#include "ui/controls/FXEditBox.h"

namespace mobile::phone {

using config::ViewResourceId;

EnterPINPopup::EnterPINPopup() {
    addStyleType("EnterPINPopup");
    setTitle(screenText(ViewResourceId::TitlePIN));
    auto edit = stage::make<ui::FXEditBox>();
    edit->setId("pinEdit");
    edit->setDisplayAsPassword(true);
    edit->setPrompt(screenText(ViewResourceId::LbPIN));
    declareMember("pinEdit", edit.get());
    setColumn({message(ViewResourceId::LbPINRequest), message(ViewResourceId::LbEnterPINText), std::move(edit)});
}

}  // namespace mobile::phone
