// Shows the dealer's interventions in the trader's orders. There is one for each session.
#pragma once

#include "mobile/shell/ApplicationAccess.h"
#include "ui/dialogs/DealerInterventionProcessorBase.h"

namespace mobile {

class DealerInterventionProcessor final : public ui::DealerInterventionProcessorBase, private ApplicationAccess {
public:
    explicit DealerInterventionProcessor(std::shared_ptr<net::ITradingSession> session);

    static DealerInterventionProcessor* current();  // null without a session
    void onLeavingSession();  // the next session of this login takes over what the dealer still holds

protected:
    stage::DisplayObject* dialogParent() const override;
    std::shared_ptr<ui::WaitDealerAnswerDialogController> createWaitDialog() override;
    std::shared_ptr<ui::AcceptOrderDialogControllerBase> createAcceptOrderDialog() override;
    void showInformationAlert(std::string text) override;

private:
    base::Subscription mUncovered, mStart;
};

}  // namespace mobile
