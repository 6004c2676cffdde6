/*
 * Passes the requests of the indicator pages to the list navigation, which decides what they do,
 * and ends the flow when that is done.
 */
#include "mobile/chart/indicators/EditIndicatorFlowController.h"

#include "mobile/chart/indicators/IndicatorHosting.h"
#include "mobile/screens/WizardEvent.h"
#include "ui/lists/EditModeEvent.h"

namespace mobile {

EditIndicatorFlowController::EditIndicatorFlowController(IndicatorTarget target, int startViewIndent)
    : IndicatorFlowController(startViewIndent), mPages(mNavigator, std::move(target)) {
    const auto closing = [] { return viewFactory().closeDialogTransition(); };
    mSubscriptions += onPageRequest(mNavigator, WizardEvent::ADD, [this] { mPages.startAdding(); });
    mSubscriptions += onPageRequest(mNavigator, ui::EditModeEvent::EDIT_ITEM, [this] { mPages.editSelected(); });
    mSubscriptions += onPageRequest(mNavigator, ui::EditModeEvent::DELETE_ITEM, [this] { mPages.deleteChecked(); });
    mSubscriptions += onPageRequest(mNavigator, WizardEvent::NEXT, [this] { mPages.next(); });
    mSubscriptions += onPageRequest(mNavigator, WizardEvent::BACK, [this, closing] {
        // Back has two meanings: with a wizard open it goes back within the pages, and on the bare
        // list it closes the flow and returns to the page that opened it.
        if (mPages.isWizardRunning())
            mPages.back();
        else
            returnToOpener(closing());
    });
    mSubscriptions += onPageRequest(mNavigator, WizardEvent::SUBMIT, [this, closing] {
        // After a refusal `apply` returns false and the page stays open, so that the trader can
        // correct the values.
        if (mPages.apply()) returnToChart(closing());
    });
}

}  // namespace mobile
