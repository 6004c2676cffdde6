/*
 * Shows the shared notifications in the popup's list, and empties them on OK before the base class
 * handles the button.
 */
#include "mobile/notifications/ActionsDialogController.h"

#include "mobile/shell/GlobalNotificationCenter.h"
#include "mobile/shell/TradingApplication.h"
#include "stage/controls/List.h"
#include "ui/contracts/IFXDialog.h"

namespace mobile {

void ActionsDialogController::initialize() {
    DialogControllerBase::initialize();
    // A member of another type makes this reference cast throw std::bad_cast.
    auto& list = dynamic_cast<stage::List&>(*dialog()->view()->asComponent()->member("actionsList"));
    list.setLabelField("text");
    list.setDataProvider(application().notificationsCenter().notifications());
}

void ActionsDialogController::onOK() {
    application().notificationsCenter().clear();
    DialogControllerBase::onOK();
}

}  // namespace mobile
