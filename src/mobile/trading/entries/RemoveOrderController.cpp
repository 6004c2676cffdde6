#include "mobile/trading/entries/RemoveOrderController.h"

#include "base/Lifetime.h"
#include "base/LocalizedText.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/screens/ViewControllerBase.h"
#include "model/commands/ITradingCommand.h"
#include "net/session/ICommandFactory.h"
#include "net/session/ITradingPlatform.h"
#include "net/session/ITradingSession.h"
#include "ui/contracts/IAlertFactory.h"
#include "ui/trading/DialogEnvironment.h"
#include "ui/trading/LeftCommands.h"

namespace mobile {

RemoveOrderController::RemoveOrderController(std::shared_ptr<ui::DialogEnvironment> environment,
                                             ViewControllerBase& page)
    : mEnvironment(std::move(environment)), mPage(page) {}

RemoveOrderController::~RemoveOrderController() {
    mCompleted.end();
    mFailed.end();
    if (mCommand) mEnvironment->leftCommands().add(mCommand);
}

void RemoveOrderController::removeOrder(model::RowRef order, Completion completion) {
    mOrder = std::move(order);
    mCompletion = std::move(completion);
    mEnvironment->alerts().confirmation(
        base::localizedText(config::ViewResourceId::MsgConfirmRemoveOrder, {mOrder->getString("orderId")}),
        base::guarded(this, [this](ui::AlertResult::Flags pressed) {
            if (pressed == ui::AlertResult::YES)
                onActionConfirmed();
            else
                onCompleted(false);
        }));
}

void RemoveOrderController::onActionConfirmed() {
    const auto command = mEnvironment->platform()->commandFactory().deleteOrder(mOrder);
    if (!command) {
        mEnvironment->alerts().error(base::localizedText("MsgCommandNotSent"));
        return onCompleted(false);
    }
    mPage.setBusy(true);
    mCommand = command;
    mSent = true;
    mCompleted = command->addStatusListener(model::CommandStatus::COMPLETED,
                                            [this](model::CommandStatusEvent&) { onCompleted(true); });
    mFailed = command->addStatusListener(model::CommandStatus::FAILED,
                                         [this](model::CommandStatusEvent& event) { onFailed(event); });
    mEnvironment->session()->sendCommand(command);  // the answer may come inside
}

void RemoveOrderController::onFailed(const model::CommandStatusEvent& event) {
    const auto error = event.command ? event.command->error() : std::nullopt;
    const bool known = error && !error->message.empty();
    mEnvironment->alerts().error(known ? error->message : "Unknown error when processing the command.");
    onCompleted(false);
}

void RemoveOrderController::onCompleted(bool success) {
    const auto keepAlive = shared_from_this();
    mCompleted.end();
    mFailed.end();
    mSent = success;
    const bool wasBusy = std::exchange(mCommand, nullptr) != nullptr;
    if (mCompletion) mCompletion(success);
    if (wasBusy) mPage.setBusy(false);
}

}  // namespace mobile
