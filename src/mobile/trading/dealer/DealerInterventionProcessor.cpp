#include "mobile/trading/dealer/DealerInterventionProcessor.h"

#include "mobile/screens/IViewFactory.h"
#include "mobile/shell/MobileApplicationBase.h"
#include "mobile/shell/SessionScope.h"
#include "mobile/shell/TradingApplication.h"
#include "mobile/trading/dealer/AcceptOrderDialogController.h"
#include "mobile/trading/dealer/ClosedInstead.h"
#include "stage/CoverEvents.h"
#include "stage/Stage.h"
#include "ui/contracts/IAlertFactory.h"
#include "ui/trading/DialogEnvironment.h"
#include "ui/trading/LeftCommands.h"

namespace mobile {

// No dialog is shown while a native page covers the application.
DealerInterventionProcessor::DealerInterventionProcessor(std::shared_ptr<net::ITradingSession> session)
    : DealerInterventionProcessorBase(std::move(session)),
      mUncovered(application().view().stage()->subscribe(stage::uncovered, [this](auto&) { update(); })) {
    auto& leftCommands = viewFactory().environment()->leftCommands();
    leftCommands.setDealer([](const auto& command, auto settled) {
        return ClosedInstead::current().whenSettled(command, std::move(settled));
    });
}

DealerInterventionProcessor* DealerInterventionProcessor::current() {
    return SessionScope::current().find<DealerInterventionProcessor>();
}

stage::DisplayObject* DealerInterventionProcessor::dialogParent() const { return &application().view(); }

std::shared_ptr<ui::WaitDealerAnswerDialogController> DealerInterventionProcessor::createWaitDialog() {
    return viewFactory().waitDealerAnswer();
}

std::shared_ptr<ui::AcceptOrderDialogControllerBase> DealerInterventionProcessor::createAcceptOrderDialog() {
    return viewFactory().acceptOrder();
}

void DealerInterventionProcessor::showInformationAlert(std::string text) {
    viewFactory().environment()->alerts().information(std::move(text));
}

}  // namespace mobile
