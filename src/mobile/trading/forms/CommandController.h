// The base for sending a command from a screen that is no dialog: it can ask for a confirmation first, shows why a
// command failed, and reports the outcome. If it is destroyed before the answer, a failure is still shown. A screen
// whose closing means that the trader has left the command calls `leaveCommand`.
#pragma once

#include <functional>
#include <memory>
#include <string>

#include "base/Subscriptions.h"
#include "model/rows/Row.h"

namespace model {
class ITradingCommand;
class TradingCommandBunch;
}  // namespace model
namespace stage {
class Component;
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

    // Asks about `row` on this page. A No counts as a failure.
    void confirmAction(std::string_view text, stage::Component* page, Completion completion = {});
    virtual void onActionConfirmed() {}

    // Without a completion function the one given earlier stays. The answer may come inside these calls. A null
    // command and an empty bunch fail at once.
    void sendCommand(Command command, Completion completion = {});
    void sendBunch(Bunch bunch, Completion completion = {});
    // The row that the commands are about. If it is gone, the trader reads that instead of the server's refusal.
    const model::RowRef& row() const { return mRow; }
    void setRow(model::RowRef row) { mRow = std::move(row); }
    const Command& currentCommand() const { return mCommand; }
    bool isCommandProcessing() const { return mCommand || mBunch; }
    virtual void onCompleted(bool success);
    // Stops the pending command if it has not left the device. Else its result is reported without this object.
    void leaveCommand();

private:
    template <class Sent>
    void follow(Sent& sent);
    std::function<std::string()> refusalReason() const;
    void fail(std::string message);
    void finish(bool success);

    const std::shared_ptr<ui::DialogEnvironment> mEnvironment;
    model::RowRef mRow;
    Command mCommand;
    Bunch mBunch;
    Completion mCompletion;
    base::Subscriptions mStatus;
};

}  // namespace mobile
