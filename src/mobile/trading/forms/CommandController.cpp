#include "mobile/trading/forms/CommandController.h"

#include <utility>

#include "base/Lifetime.h"
#include "base/LocalizedText.h"
#include "mobile/shell/MobileAlertFactory.h"
#include "model/commands/TradingCommandBunch.h"
#include "net/session/ITradingSession.h"
#include "ui/contracts/IAlertFactory.h"
#include "ui/dialogs/RemovalText.h"
#include "ui/trading/DialogEnvironment.h"
#include "ui/trading/FailureText.h"
#include "ui/trading/LeftCommands.h"

namespace mobile {

CommandController::~CommandController() {
    mStatus.clear();
    if (mCommand) mEnvironment->leftCommands().addForFailure(mCommand, refusalReason());
    if (mBunch) mEnvironment->leftCommands().addForFailure(mBunch, refusalReason());
}

void CommandController::leaveCommand() {
    mStatus.clear();
    auto& left = mEnvironment->leftCommands();
    if (const auto command = std::exchange(mCommand, nullptr)) left.add(command, refusalReason());
    if (const auto bunch = std::exchange(mBunch, nullptr)) left.add(bunch, refusalReason());
}

void CommandController::confirmAction(std::string_view text, stage::Component* page, Completion completion) {
    mCompletion = std::move(completion);
    MobileAlertFactory::ask(text, {.page = page, .row = mRow},
                            base::guarded(this, [this](ui::AlertResult::Flags pressed) {
                                if (pressed == ui::AlertResult::YES)
                                    onActionConfirmed();
                                else if (mCompletion)
                                    mCompletion(false);
                            }));
}

void CommandController::sendCommand(Command command, Completion completion) {
    if (completion) mCompletion = std::move(completion);
    if (!command) return fail(base::localizedText("MsgCommandNotSent"));
    follow(*(mCommand = command));
    mEnvironment->session()->sendCommand(command);
}

void CommandController::sendBunch(Bunch bunch, Completion completion) {
    if (completion) mCompletion = std::move(completion);
    if (!bunch || bunch->commandCount() == 0) return fail(base::localizedText("MsgCommandNotSent"));
    follow(*(mBunch = bunch));
    mEnvironment->session()->sendBunch(bunch);
}

template <class Sent>
void CommandController::follow(Sent& sent) {
    mStatus.clear();
    mStatus += sent.addStatusListener(model::CommandStatus::COMPLETED, [this](auto&) { finish(true); });
    mStatus += sent.addStatusListener(model::CommandStatus::FAILED, [this, &sent](auto&) {
        const auto failure = ui::failureOf(sent);
        auto reason = ui::reasonOf(failure, refusalReason());
        if (reason.empty()) return fail(failure.message);
        mEnvironment->alerts().information(std::move(reason));
        finish(false);
    });
}

ui::RefusalReason CommandController::refusalReason() const {
    return [row = mRow] { return ui::removalTextIfGone(row); };
}

void CommandController::fail(std::string message) {
    mEnvironment->alerts().error(std::move(message));
    finish(false);
}

void CommandController::finish(bool success) {
    const auto keepAlive = shared_from_this();
    const auto command = std::exchange(mCommand, nullptr);  // it is still notifying its listeners
    const auto bunch = std::exchange(mBunch, nullptr);
    mStatus.clear();
    onCompleted(success);
}

void CommandController::onCompleted(bool success) {
    if (mCompletion) mCompletion(success);
}

}  // namespace mobile
