/*
 * Takes one command, or one bunch of them, from the trader's confirmation to its end. After a yes,
 * onActionConfirmed() is expected to send; the status listeners then lead to finish(), which
 * clears the pending state and calls onCompleted(). What is pending lives in mCommand or mBunch,
 * and the completion may be given with the question or with the sending. The controller must be
 * owned by a shared_ptr, because finish() calls shared_from_this().
 */
#include "mobile/trading/forms/CommandController.h"

#include <utility>

#include "base/Lifetime.h"
#include "base/LocalizedText.h"
#include "mobile/shell/MobileAlertFactory.h"
#include "net/session/ITradingSession.h"
#include "ui/contracts/IAlertFactory.h"
#include "ui/trading/DialogEnvironment.h"
#include "ui/trading/FailureText.h"

namespace mobile {

CommandController::~CommandController() {
    // The listeners capture this, so they go before anything else in the destructor.
    mStatus.clear();
    if (const auto command = firstPending()) mEnvironment->outcomes().leaveQuietly(*command);
}

void CommandController::leaveCommand() {
    mStatus.clear();
    // The command is copied before the members are reset, because outcomes() needs it afterwards.
    const auto command = firstPending();
    mCommand.reset();
    mBunch.reset();
    if (command) mEnvironment->outcomes().leave(*command);
}

// A bunch is represented by its first command. Index 0 exists, because sendBunch() does not store
// an empty bunch.
CommandController::Command CommandController::firstPending() const {
    return mBunch ? mBunch->getCommand(0) : mCommand;
}

void CommandController::confirmAction(std::string_view text, QuestionSubject about, Completion completion) {
    mCompletion = std::move(completion);
    MobileAlertFactory::ask(text, std::move(about), base::guarded(this, [this](ui::AlertResult::Flags pressed) {
                                // Any answer but YES reports false straight to the completion;
                                // onCompleted() is not called, as nothing was sent.
                                if (pressed == ui::AlertResult::YES)
                                    onActionConfirmed();
                                else if (mCompletion)
                                    mCompletion(false);
                            }));
}

void CommandController::sendCommand(ui::Errand errand, Completion completion) {
    // An empty completion leaves the one from confirmAction() in place, so a subclass can send
    // without passing it on.
    if (completion) mCompletion = std::move(completion);
    // Listeners of an earlier command are dropped, so its late answer cannot end the new one.
    mStatus.clear();
    const auto command = mCommand = errand.command;
    if (!command) {
        mEnvironment->alerts().error(base::localizedText("MsgCommandNotSent"));
        return finish(false);
    }
    mStatus += command->addStatusListener(model::CommandStatus::COMPLETED, [this](auto&) { finish(true); });
    mStatus += command->addStatusListener(model::CommandStatus::FAILED, [this](auto& event) {
        mEnvironment->outcomes().tellFailure(*event.command);
        finish(false);
    });
    mEnvironment->outcomes().follow({std::move(errand)});
    // Sending comes last: the listeners and outcomes() must already be in place if the answer
    // arrives during this call.
    mEnvironment->session()->sendCommand(command);
}

void CommandController::sendBunch(Bunch bunch, Completion completion) {
    if (completion) mCompletion = std::move(completion);
    mStatus.clear();
    if (!bunch || bunch->commandCount() == 0) {
        mEnvironment->alerts().error(base::localizedText("MsgCommandNotSent"));
        return finish(false);
    }
    mBunch = bunch;
    mStatus += bunch->addStatusListener(model::CommandStatus::COMPLETED, [this](auto&) { finish(true); });
    mStatus += bunch->addStatusListener(model::CommandStatus::FAILED, [this](auto& event) {
        const auto& failed = ui::lastFailed(event.bunch);
        // A failure without an error text is not told here, but the bunch still ends with false.
        if (failed.error() && !failed.error()->message.empty()) mEnvironment->outcomes().tellFailure(failed);
        finish(false);
    });
    std::vector<ui::Errand> errands;
    // Each command of the bunch becomes an errand of its own, so a bunch of 3 is followed as 3
    // commands.
    for (std::size_t i = 0; i < bunch->commandCount(); ++i) errands.push_back({bunch->getCommand(i)});
    mEnvironment->outcomes().follow(std::move(errands));
    mEnvironment->session()->sendBunch(bunch);
}

void CommandController::finish(bool success) {
    // Clearing the listeners destroys the one that is running, and onCompleted() may release the
    // last owner; this reference keeps the controller alive until the end of the method.
    const auto keepAlive = shared_from_this();
    const auto command = std::exchange(mCommand, nullptr);  // these are still notifying their listeners
    const auto bunch = std::exchange(mBunch, nullptr);
    mStatus.clear();
    // The pending members are already empty here, so a completion may send the next command and
    // its state is not wiped afterwards.
    onCompleted(success);
}

void CommandController::onCompleted(bool success) {
    if (mCompletion) mCompletion(success);
}

}  // namespace mobile
