#include "mobile/trading/dealer/DealerInterventionProcessor.h"

#include "base/Context.h"
#include "mobile/screens/IViewFactory.h"
#include "mobile/shell/MobileApplicationBase.h"
#include "mobile/shell/TradingApplication.h"
#include "mobile/trading/dealer/AcceptOrderDialogController.h"
#include "ui/contracts/IAlertFactory.h"
#include "ui/trading/DialogEnvironment.h"

namespace mobile {

namespace {

struct SessionsProcessor {
    std::unique_ptr<DealerInterventionProcessor> processor;
};

std::unique_ptr<DealerInterventionProcessor>& sessionsProcessor() {
    return base::Context::current().get<SessionsProcessor>().processor;
}

}  // namespace

DealerInterventionProcessor* DealerInterventionProcessor::current() { return sessionsProcessor().get(); }

void DealerInterventionProcessor::begin(std::shared_ptr<net::ITradingSession> session) {
    sessionsProcessor() = std::make_unique<DealerInterventionProcessor>(std::move(session));
}

void DealerInterventionProcessor::end() { sessionsProcessor().reset(); }

stage::DisplayObject* DealerInterventionProcessor::dialogParent() const {
    return &TradingApplication::instance().view();
}

std::shared_ptr<ui::WaitDealerAnswerDialogController> DealerInterventionProcessor::createWaitDialog() {
    return TradingApplication::instance().viewFactory().waitDealerAnswer();
}

std::shared_ptr<ui::AcceptOrderDialogControllerBase> DealerInterventionProcessor::createAcceptOrderDialog() {
    return TradingApplication::instance().viewFactory().acceptOrder();
}

void DealerInterventionProcessor::showInformationAlert(std::string text) {
    TradingApplication::instance().viewFactory().environment()->alerts().information(std::move(text));
}

}  // namespace mobile
