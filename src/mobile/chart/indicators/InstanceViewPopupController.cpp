#include "mobile/chart/indicators/InstanceViewPopupController.h"

#include "mobile/chart/indicators/IndicatorHosting.h"
#include "mobile/screens/WizardEvent.h"
#include "ui/contracts/IFXButton.h"
#include "ui/contracts/IFXDialog.h"
#include "ui/lists/EditModeEvent.h"

namespace mobile {

void InstanceViewPopupController::initialize() {
    IndicatorPopupControllerBase::initialize();
    mPages.emplace(navigator(), target());
    mSubscriptions += onPageRequest(navigator(), WizardEvent::ADD, [this] { mPages->startAdding(); });
    mSubscriptions += onPageRequest(navigator(), ui::EditModeEvent::EDIT_ITEM, [this] { mPages->editSelected(); });
    mSubscriptions += onPageRequest(navigator(), WizardEvent::NEXT, [this] { mPages->next(); });
    mSubscriptions += onPageRequest(navigator(), WizardEvent::BACK, [this] { mPages->back(); });
    onButton("deleteButton", [this] { mPages->deleteChecked(); });
    onButton("submitButton", [this] { submit(); });
    updateButtons();
}

void InstanceViewPopupController::updateButtons() {
    const bool inWizard = mPages->isWizardRunning();
    dialog()->showGroup("submitButton", inWizard);
    dialog()->showGroup("cancelButton", inWizard);
    dialog()->showGroup("doneButton", !inWizard);
    dialog()->showGroup("deleteButton", !inWizard && mPages->hasCheckedItems());
    getButton("submitButton")->setEnabled(mPages->isNextEnabled());
}

void InstanceViewPopupController::submit() {
    if (mPages->isChoosing()) return mPages->next();
    mPages->apply();
    close(ui::FXDialogResult::OK);
}

}  // namespace mobile
