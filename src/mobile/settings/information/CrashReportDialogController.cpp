#include "mobile/settings/information/CrashReportDialogController.h"

#include "base/LocalizedText.h"
#include "base/ports/Device.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/settings/information/SupportMail.h"
#include "mobile/shell/TradingApplication.h"
#include "stage/Events.h"
#include "ui/contracts/IAlertFactory.h"
#include "ui/contracts/IFXButton.h"
#include "ui/trading/DialogEnvironment.h"

namespace mobile {
namespace {

// Without a logout or a save: after an uncaught error the application's state cannot be trusted.
void exitAfterCrash() { TradingApplication::instance().ports().device.quit(1); }

}  // namespace

void CrashReportDialogController::initialize() {
    DialogControllerBase::initialize();
    mButtons +=
        getButton("buttonClose")->events().subscribe(stage::click, [this](base::Event&) { closeApplication(); });
    mButtons += getButton("buttonReport")->events().subscribe(stage::click, [](base::Event&) {
        writeCrashMail();
        exitAfterCrash();
    });
}

void CrashReportDialogController::finalize() {
    mButtons.clear();
    DialogControllerBase::finalize();
}

void CrashReportDialogController::closeApplication() {
    if (TradingApplication::instance().isRunningIOS())
        environment().alerts().error(base::localizedText(config::ViewResourceId::LbQuitiOS));
    else
        exitAfterCrash();
}

}  // namespace mobile
