/*
 * Shows a message with a choice of buttons and closes the dialog with the result of the one
 * pressed. If the check box is selected at that moment and optionId is set, that option is written
 * as false. The result subscription lasts from initialize to finalize, so message, title, buttons
 * and optionId must be set before.
 */
#include "mobile/login/OptionalMessagePopupController.h"

#include "config/Options.h"
#include "config/ViewResourceId.h"
#include "mobile/login/OptionalMessagePopup.h"
#include "mobile/screens/ScreenText.h"
#include "ui/dialogs/IFXDialog.h"

namespace mobile {

OptionalMessagePopupController::OptionalMessagePopupController()
    : title(screenText(config::ViewResourceId::TitleConfirmation)) {}

void OptionalMessagePopupController::initialize() {
    DialogControllerBase::initialize();
    const auto view = std::dynamic_pointer_cast<OptionalMessagePopup>(dialog()->view());
    view->setButtons(buttons, mButtonTexts);
    view->setMessage(message);
    view->setTitle(title);
    mResult = view->subscribe(DialogResultEvent::RESULT, [this, view = view.get()](DialogResultEvent& event) {
        if (view->doNotShowCheck->selected() && !optionId.empty()) config::Options::setValue(optionId, false);
        close(event.result);
    });
}

void OptionalMessagePopupController::finalize() {
    mResult.end();
    DialogControllerBase::finalize();
}

}  // namespace mobile
