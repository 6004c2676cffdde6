#include "mobile/trading/forms/CommandController.h"

#include <utility>

#include "base/Lifetime.h"
#include "base/LocalizedText.h"
#include "mobile/shell/MobileAlertFactory.h"
#include "net/session/ITradingSession.h"
#include "ui/contracts/IAlertFactory.h"
#include "ui/trading/DialogEnvironment.h"

namespace mobile {

CommandController::~CommandController() {
    mStatus.clear();
    if (mCommand) mEnvironment->outcomes().leaveQuietly(*mCommand);
}

void CommandController::leaveCommand() {
    mStatus.clear();
    if (const auto command = std::exchange(mCommand, nullptr)) mEnvironment->outcomes().leave(*command);
}

void CommandController::confirmAction(std::string_view text, QuestionSubject about, Completion completion) {
    mCompletion = std::move(completion);
    MobileAlertFactory::ask(text, std::move(about), base::guarded(this, [this](ui::AlertResult::Flags pressed) {
                                if (pressed == ui::AlertResult::YES)
                                    onActionConfirmed();
                                else if (mCompletion)
                                    mCompletion(false);
                            }));
}

void CommandController::sendCommand(ui::Errand errand, Completion completion) {
    if (completion) mCompletion = std::move(completion);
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
    mEnvironment->session()->sendCommand(command);
}

void CommandController::finish(bool success) {
    const auto keepAlive = shared_from_this();
    const auto command = std::exchange(mCommand, nullptr);  // it is still notifying its listeners
    mStatus.clear();
    onCompleted(success);
}

void CommandController::onCompleted(bool success) {
    if (mCompletion) mCompletion(success);
}

}  // namespace mobile
