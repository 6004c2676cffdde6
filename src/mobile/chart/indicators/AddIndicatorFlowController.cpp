/*
 * Connects the page requests of the navigator to the add wizard, and leaves for the chart when the
 * wizard ends.
 */
#include "mobile/chart/indicators/AddIndicatorFlowController.h"

#include "mobile/chart/indicators/IndicatorHosting.h"
#include "mobile/screens/WizardEvent.h"

namespace mobile {

AddIndicatorFlowController::AddIndicatorFlowController(IndicatorTarget target, int startViewIndent)
    : IndicatorFlowController(startViewIndent), mWizard(mNavigator, std::move(target)) {
    mSubscriptions += onPageRequest(mNavigator, WizardEvent::BACK, [this] {
        // `back` returns false when the wizard has no page to go back to, which ends the flow.
        if (!mWizard.back()) returnToChart();
    });
    mSubscriptions += onPageRequest(mNavigator, WizardEvent::NEXT, [this] {
        const auto& factory = viewFactory();
        mNavigator.setDefaultPushTransition(factory.pushPageTransition());
        mNavigator.setDefaultPopTransition(factory.popPageTransition());
        mWizard.next();
    });
    mSubscriptions += onPageRequest(mNavigator, WizardEvent::SUBMIT, [this] {
        showRefusal(mWizard.addIndicators());
        // The flow ends even after a refusal, whose message is shown first.
        returnToChart();
    });
}

}  // namespace mobile
