/*
 * Builds a titled popup whose single column is the list of connections, declared by name so that
 * other code can find it.
 */
#include "mobile/login/ChooseSessionPopup.h"

#include "base/LocalizedText.h"
#include "config/texts/ViewResourceId.h"

namespace mobile {

ChooseSessionPopup::ChooseSessionPopup() : connectionsList(stage::make<stage::List>()) {
    addStyleType("ChooseSessionPopup");
    setTitle(base::localizedText(config::ViewResourceId::TitleTradingSession));
    connectionsList->setId("connectionsList");
    declareMember("connectionsList", connectionsList.get());
    setColumn({connectionsList});
}

}  // namespace mobile
