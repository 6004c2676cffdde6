#include "mobile/trading/entries/RemoveOrderController.h"

#include "base/LocalizedText.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/pages/ViewControllerBase.h"
#include "net/session/ICommandFactory.h"
#include "net/session/ITradingPlatform.h"
#include "ui/dialogs/RemovalText.h"
#include "ui/trading/DialogEnvironment.h"

namespace mobile {

void RemoveOrderController::removeOrder(model::RowRef order, Completion completion) {
    setRow(std::move(order));
    confirmAction(base::localizedText(config::ViewResourceId::MsgConfirmRemoveOrder, {row()->getString("orderId")}),
                  mPage.view(), std::move(completion));
}

void RemoveOrderController::onActionConfirmed() {
    mPage.setBusy(true);
    mIsReported = true;
    sendCommand(environment().platform()->commandFactory().deleteOrder(row()));
}

void RemoveOrderController::onCompleted(bool success) {
    mIsReported = success || !ui::removalTextIfGone(row()).empty();
    CommandController::onCompleted(success);
    mPage.setBusy(false);
}

}  // namespace mobile
