// The base for sending a command, or a bunch of them, from a screen that is no dialog: it can ask for a
// confirmation first, shows why a command failed, and reports the outcome. If it is destroyed before the answer, a
// failure is still shown. A screen whose closing means that the trader has left the command calls `leaveCommand`.
#pragma once

#include <functional>
#include <memory>
#include <string>

#include "base/Subscriptions.h"
#include "mobile/shell/QuestionSubject.h"
#include "ui/trading/Outcomes.h"

namespace model {
class TradingCommandBunch;
}
namespace ui {
class DialogEnvironment;
}

namespace mobile {

class CommandController : public std::enable_shared_from_this<CommandController> {
public:
    using Completion = std::function<void(bool success)>;

    explicit CommandController(std::shared_ptr<ui::DialogEnvironment> environment)
        : mEnvironment(std::move(environment)) {}
    virtual ~CommandController();

protected:
    using Command = std::shared_ptr<model::ITradingCommand>;
    using Bunch = std::shared_ptr<model::TradingCommandBunch>;

    ui::DialogEnvironment& environment() const { return *mEnvironment; }

    void confirmAction(std::string_view text, QuestionSubject about,
                       Completion completion = {});  // No is a failure
    virtual void onActionConfirmed() {}

    // Without a completion function the one given earlier stays. The answer may come inside these calls. A null
    // command and an empty bunch fail at once.
    void sendCommand(ui::Errand errand, Completion completion = {});
    void sendBunch(Bunch bunch, Completion completion = {});
    const Command& currentCommand() const { return mCommand; }
    bool isCommandProcessing() const { return mCommand || mBunch; }
    virtual void onCompleted(bool success);
    // Stops the pending command if it has not left the device. Else its result is reported without this object.
    void leaveCommand();

private:
    Command firstPending() const;  // of a bunch, its first
    void finish(bool success);

    const std::shared_ptr<ui::DialogEnvironment> mEnvironment;
    Command mCommand;
    Bunch mBunch;
    Completion mCompletion;
    base::Subscriptions mStatus;
};

}  // namespace mobile
