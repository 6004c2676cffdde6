/*
 * Shows the crash popup as soon as popups are allowed and connects its two buttons. open() either
 * shows it at once or subscribes to try again when the stage is uncovered. The buttons lead to a
 * quit with exit code 1, except that closing on iOS only shows a message.
 */
#include "mobile/settings/information/CrashReportDialogController.h"

#include "base/Context.h"
#include "base/LocalizedText.h"
#include "base/ports/Device.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/screens/IViewFactory.h"
#include "mobile/settings/information/SupportMail.h"
#include "mobile/shell/MobileApplicationBase.h"
#include "mobile/shell/PopupDialogImpl.h"
#include "mobile/shell/TradingApplication.h"
#include "stage/CoverEvents.h"
#include "stage/Events.h"
#include "stage/Stage.h"
#include "ui/contracts/IAlertFactory.h"
#include "ui/contracts/IFXButton.h"
#include "ui/trading/DialogEnvironment.h"

namespace mobile {
namespace {

// Kept in the context rather than in a controller, because none exists yet while the report waits.
struct WaitingCrashReport {
    base::Subscription uncovered;
};

// Without a logout or a save: after an uncaught error the application's state cannot be trusted.
void exitAfterCrash(base::Device& device) { device.quit(1); }

}  // namespace

void CrashReportDialogController::open() {
    auto& waiting = base::Context::current().get<WaitingCrashReport>();
    // Ends an earlier wait first, so repeated calls leave at most one subscription and a retry
    // does not fire again.
    waiting.uncovered.end();
    if (!application().popupsEnabled()) {
        waiting.uncovered = application().view().stage()->subscribe(stage::uncovered, [](base::Event&) { open(); });
        return;
    }
    const auto popup = viewFactory().crashReport();
    // Set before the popup is shown, so there is no time at which it could be closed like an
    // ordinary one.
    dynamic_cast<PopupDialogImpl&>(*popup->dialog()).setPermanent();
    viewFactory().showDialog(popup);
}

void CrashReportDialogController::initialize() {
    DialogControllerBase::initialize();
    mButtons +=
        getButton("buttonClose")->events().subscribe(stage::click, [this](base::Event&) { closeApplication(); });
    mButtons += getButton("buttonReport")->events().subscribe(stage::click, [](base::Event&) {
        // Quits only if the mail was written; if not, the application keeps running and the other
        // button can still be used.
        if (writeCrashMail()) exitAfterCrash(ports().device);
    });
}

void CrashReportDialogController::finalize() {
    mButtons.clear();
    DialogControllerBase::finalize();
}

void CrashReportDialogController::closeApplication() {
    // On iOS the application does not quit itself; the trader gets an information message instead.
    if (application().isRunningIOS())
        environment().alerts().information(base::localizedText(config::ViewResourceId::LbQuitiOS));
    else
        exitAfterCrash(ports().device);
}

}  // namespace mobile
