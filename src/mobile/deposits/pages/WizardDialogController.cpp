#include "mobile/deposits/pages/WizardDialogController.h"

#include "base/LocalizedText.h"
#include "base/Loop.h"
#include "base/ports/Ports.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/deposits/pages/UnseenPayment.h"
#include "mobile/shell/MobileAlertFactory.h"
#include "ui/contracts/ControlId.h"
#include "ui/contracts/IFXButton.h"

namespace mobile {

void WizardDialogController::initialize() {
    DialogControllerBase::initialize();
    mActive = true;
    dialog()->setBusy(false);
}

void WizardDialogController::deactivate() {
    if (!std::exchange(mActive, false)) return;
    mWhileActive.clear();
    if (dialog()->isBusy()) webService->cancelCall();
}

void WizardDialogController::finalize() {
    deactivate();
    DialogControllerBase::finalize();
}

bool WizardDialogController::validate() {
    return mActive && !dialog()->isBusy() && DialogControllerBase::validate();
}

void WizardDialogController::raise(base::EventType<WizardEvent> type) {
    if (!mActive) return;
    const auto keepAlive = shared_from_this();
    dialog()->view()->dispatch(WizardEvent(type));
}

void WizardDialogController::cancelSoon() {
    mWhileActive += ports().loop.after({}, [this] { cancel(); });
}

// On the tablet the OK button is outside the page, so the busy page does not cover it.
void WizardDialogController::setBusy(bool busy) {
    dialog()->setBusy(busy);
    enableOK(!busy);
}

void WizardDialogController::enableOK(bool enabled) {
    getButton(ui::ControlId::OKButton)->setEnabled(enabled && !dialog()->isBusy());
}

void WizardDialogController::showError(std::string_view messageId, const std::vector<std::string>& values) {
    MobileAlertFactory::show(base::localizedText(messageId, values),
                             {.titleId = config::ViewResourceId::TitleError,
                              .topic = messageTopic,
                              .closed = [](auto) { UnseenPayment::forget(); }});
}

}  // namespace mobile
