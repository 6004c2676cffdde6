/*
 * Hands the values that were set beforehand to the view once the dialog initializes, then waits
 * for the trader's answer and closes with it. Changes to those fields after that point no longer
 * reach the view.
 */
#include "mobile/shell/OptionalMessagePopupController.h"

#include "base/LocalizedText.h"
#include "config/options/Options.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/shell/OptionalMessagePopup.h"
#include "stage/Stage.h"
#include "ui/contracts/IFXDialog.h"

namespace mobile {

OptionalMessagePopupController::OptionalMessagePopupController()
    : title(base::localizedText(config::ViewResourceId::TitleConfirmation)) {}

void OptionalMessagePopupController::initialize() {
    DialogControllerBase::initialize();
    const auto view = std::dynamic_pointer_cast<OptionalMessagePopup>(dialog()->view());
    view->setButtons(buttons, mButtonTexts, primaryButton);
    view->setMessage(message);
    view->setTitle(title);
    if (opensByItself) view->stage()->taps().appearedByItself(*view);
    // The handler holds a plain pointer, since a shared one would let the view's own listener keep
    // the view alive.
    mResult = view->subscribe(DialogResultEvent::RESULT, [this, view = view.get()](DialogResultEvent& event) {
        // Any button counts, also a refusing one: a ticked box switches the option off before the
        // dialog closes.
        if (view->doNotShowCheck->selected() && !optionId.empty()) config::Options::setValue(optionId, false);
        close(event.result);
    });
}

void OptionalMessagePopupController::finalize() {
    mResult.end();
    DialogControllerBase::finalize();
}

}  // namespace mobile
