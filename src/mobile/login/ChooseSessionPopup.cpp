#include "mobile/login/ChooseSessionPopup.h"

#include "config/ViewResourceId.h"
#include "mobile/screens/ScreenText.h"

namespace mobile {

ChooseSessionPopup::ChooseSessionPopup() : connectionsList(stage::make<stage::List>()) {
    addStyleType("ChooseSessionPopup");
    setTitle(screenText(config::ViewResourceId::TitleTradingSession));
    connectionsList->setId("connectionsList");
    declareMember("connectionsList", connectionsList.get());
    setColumn({connectionsList});
}

}  // namespace mobile
