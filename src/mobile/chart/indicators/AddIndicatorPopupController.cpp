/*
 * Runs the add wizard on the popup's own navigator, with one submit button for both moving on and
 * adding.
 */
#include "mobile/chart/indicators/AddIndicatorPopupController.h"

#include "mobile/chart/indicators/IndicatorHosting.h"
#include "mobile/screens/WizardEvent.h"
#include "ui/contracts/IFXButton.h"

namespace mobile {

void AddIndicatorPopupController::initialize() {
    IndicatorPopupControllerBase::initialize();
    // The wizard must exist before `updateButtons` and the handlers run, since they use it
    // unchecked.
    mWizard.emplace(navigator(), target());
    mSubscriptions += onPageRequest(navigator(), WizardEvent::BACK, [this] { mWizard->back(); });
    mSubscriptions += onPageRequest(navigator(), WizardEvent::NEXT, [this] { mWizard->next(); });
    onButton("submitButton", [this] { submit(); });
    updateButtons();
}

void AddIndicatorPopupController::updateButtons() {
    getButton("submitButton")->setEnabled(mWizard->isNextEnabled());
}

void AddIndicatorPopupController::submit() {
    // On the first page the button only moves on; on a later page it adds the indicators and
    // closes the popup.
    if (mWizard->pageIndex() == 0) {
        mWizard->next();
        return;
    }
    showRefusal(mWizard->addIndicators());
    close(ui::FXDialogResult::OK);
}

}  // namespace mobile
