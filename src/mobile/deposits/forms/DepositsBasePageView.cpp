/*
 * Lends the two buttons of the surrounding popup to the page that is being set up, so the popup
 * must already be an ancestor.
 */
#include "mobile/deposits/forms/DepositsBasePageView.h"

#include "mobile/deposits/forms/FormParts.h"
#include "mobile/deposits/forms/PopupDepositWizardView.h"
#include "ui/contracts/ControlId.h"
#include "ui/controls/FXButton.h"

namespace mobile::tablet {

void DepositsBasePageView::initController() {
    const auto& popup = *ancestor<PopupDepositWizardView>();
    popup.continueButton->setText(base::localizedText(page().okTextId));
    formParts::show(*popup.cancelButton, page().hasCancel);
    // Both buttons are declared before the base call, so they are already members when it runs.
    declareMember(ui::ControlId::OKButton, popup.continueButton.get());
    declareMember(ui::ControlId::CancelButton, popup.cancelButton.get());
    DialogPageView::initController();
}

}  // namespace mobile::tablet
