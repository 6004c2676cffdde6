// The base of the dialogs about orders that the dealer holds.
//
// He may decide while a command about such an order is on its way. The server then refuses the command, which is no
// news for the trader: DealerInterventionProcessorBase reports the outcome and closes the dialog. So a failure is
// shown only if the order is still there.
#pragma once

#include "ui/dialogs/CommandDialogControllerBase.h"

namespace ui {

class DealerDialogControllerBase : public CommandDialogControllerBase {
public:
    using CommandDialogControllerBase::CommandDialogControllerBase;

    bool isAnswering() const { return isCommandProcessing(); }  // the trader's command has yet to be answered

protected:
    void onCommandFailed(model::CommandStatusEvent& event) override;
    void onBunchFailed(model::BunchStatusEvent& event) override;
    std::optional<Errand> errandOf(const Command&) const override { return {}; }
    virtual void onAnswerFailed() {}  // closes the dialog if its order is gone
};

}  // namespace ui
