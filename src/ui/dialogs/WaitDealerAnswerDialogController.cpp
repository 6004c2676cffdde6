/*
 * Keeps the ids of orders that a dealer has yet to answer and cancels the dialog once the last is
 * answered. The button sends the deletions as one bunch and notes the ids in `mTakenBack`, which
 * tells a withdrawal by the trader from an answer of the dealer.
 */
#include "ui/dialogs/WaitDealerAnswerDialogController.h"

#include <algorithm>

#include "base/LocalizedText.h"
#include "model/FXDataModel.h"
#include "model/commands/TradingCommandBunch.h"
#include "model/tables/Table.h"
#include "net/session/ICommandFactory.h"
#include "ui/contracts/IAlertFactory.h"
#include "ui/trading/DialogEnvironment.h"

namespace ui {

void WaitDealerAnswerDialogController::cancelWaiting(std::string_view id) {
    // The count matters: an unknown or repeated id must not cancel the dialog when the list is
    // empty already.
    if (std::erase(mOrders, id) > 0 && mOrders.empty()) cancel();
}

bool WaitDealerAnswerDialogController::isWaitingFor(std::string_view id) const {
    return std::ranges::find(mOrders, id) != mOrders.end();
}

bool WaitDealerAnswerDialogController::isTakenBack(std::string_view id) const {
    return std::ranges::find(mTakenBack, id) != mTakenBack.end();
}

void WaitDealerAnswerDialogController::onOK() {
    // A second press during the send would delete the same orders again.
    if (isCommandProcessing()) return;
    auto bunch = std::make_shared<model::TradingCommandBunch>();
    for (const auto& id : mOrders) {
        const auto order = dataModel().orders()->findRow("orderId", id);
        auto command = order ? commandFactory().deleteOrder(order) : nullptr;
        if (!command) continue;
        bunch->addCommand(std::move(command));
        mTakenBack.push_back(id);
    }
    if (bunch->commandCount() > 0) {
        // An order that the server has yet to list would stay with the dealer unseen.
        const bool all = bunch->commandCount() == mOrders.size();
        // `all` is taken before the move gives the bunch away. With three ids of which two are
        // listed, two deletions go out and no close is requested, so the third can still be
        // withdrawn.
        sendBunch(std::move(bunch));
        return setCloseRequested(all);
    }
    if (mOrders.empty()) return DealerDialogControllerBase::onOK();
    environment().alerts().information(base::localizedText("MsgOrderNotListedYet"));
}

}  // namespace ui
