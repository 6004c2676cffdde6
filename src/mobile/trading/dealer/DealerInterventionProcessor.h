// Shows the trader what the dealer does with his orders. There is one from the start of a session to its end.
#pragma once

#include "ui/dialogs/DealerInterventionProcessorBase.h"

namespace mobile {

class DealerInterventionProcessor final : public ui::DealerInterventionProcessorBase {
public:
    using DealerInterventionProcessorBase::DealerInterventionProcessorBase;

    static DealerInterventionProcessor* current();  // null without a session
    static void begin(std::shared_ptr<net::ITradingSession> session);
    static void end();

protected:
    stage::DisplayObject* dialogParent() const override;
    std::shared_ptr<ui::WaitDealerAnswerDialogController> createWaitDialog() override;
    std::shared_ptr<ui::AcceptOrderDialogControllerBase> createAcceptOrderDialog() override;
    void showInformationAlert(std::string text) override;
};

}  // namespace mobile
