#include "mobile/login/EnterPINPopup.h"

#include "config/ViewResourceId.h"
#include "mobile/screens/ScreenText.h"
#include "ui/controls/FXEditBox.h"

namespace mobile::phone {

using config::ViewResourceId;

EnterPINPopup::EnterPINPopup() {
    addStyleType("EnterPINPopup");
    setTitle(screenText(ViewResourceId::TitlePIN));
    std::vector<std::shared_ptr<Component>> column;
    for (const auto id : {ViewResourceId::LbPINRequest, ViewResourceId::LbEnterPINText}) {
        auto text = stage::make<stage::Label>(screenText(id));
        text->setMaxDisplayedLines(0);
        text->setStyleName("alertText");
        column.push_back(std::move(text));
    }
    auto edit = stage::make<ui::FXEditBox>();
    edit->setId("pinEdit");
    edit->setDisplayAsPassword(true);
    edit->setPrompt(screenText(ViewResourceId::LbPIN));
    declareMember("pinEdit", edit.get());
    column.push_back(std::move(edit));
    setColumn(column);
}

}  // namespace mobile::phone
