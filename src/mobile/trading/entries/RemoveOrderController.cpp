/*
 * Keeps the order in mOrder while the question is open, then builds the delete command from it and
 * sends it through CommandController, whose end comes back in onCompleted().
 */
#include "mobile/trading/entries/RemoveOrderController.h"

#include "base/LocalizedText.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/pages/ViewControllerBase.h"
#include "net/session/ICommandFactory.h"
#include "net/session/ITradingPlatform.h"
#include "ui/trading/DialogEnvironment.h"

namespace mobile {

void RemoveOrderController::removeOrder(model::RowRef order, Completion completion) {
    mOrder = std::move(order);
    confirmAction(
        base::localizedText(config::ViewResourceId::MsgConfirmRemoveOrder, {mOrder->getString("orderId")}),
        {.page = mPage.view(), .row = mOrder}, std::move(completion));
}

void RemoveOrderController::onActionConfirmed() {
    // Busy comes before sending: a command that could not be created ends at once in
    // onCompleted(), which has to find the page busy to release it.
    mPage.setBusy(true);
    sendCommand({environment().platform()->commandFactory().deleteOrder(mOrder), {mOrder}, true});
}

void RemoveOrderController::onCompleted(bool success) {
    // The caller's completion runs in here, while the page is still busy.
    CommandController::onCompleted(success);
    mPage.setBusy(false);
}

}  // namespace mobile
