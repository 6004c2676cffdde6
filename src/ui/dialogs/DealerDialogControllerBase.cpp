/*
 * Lets onAnswerFailed() close the dialog first when a command or a bunch fails, and passes the
 * failure to the base class only if no result is set by then.
 */
#include "ui/dialogs/DealerDialogControllerBase.h"

namespace ui {

void DealerDialogControllerBase::onCommandFailed(model::CommandStatusEvent& event) {
    // The dialog may lose its last owner while it closes, yet result() is read afterwards.
    const auto keepAlive = weak_from_this().lock();
    onAnswerFailed();
    if (!result()) CommandDialogControllerBase::onCommandFailed(event);
}

void DealerDialogControllerBase::onBunchFailed(model::BunchStatusEvent& event) {
    const auto keepAlive = weak_from_this().lock();
    onAnswerFailed();
    if (!result()) CommandDialogControllerBase::onBunchFailed(event);
}

}  // namespace ui
