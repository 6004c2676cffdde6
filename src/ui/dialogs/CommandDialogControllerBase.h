// The base of every dialog that sends trading commands. While a command is pending, the dialog is busy and only
// Cancel can be pressed. On success the dialog closes; on failure it shows the reason and the trader can try again.
#pragma once

#include <functional>

#include "model/access/Feature.h"
#include "model/commands/ITradingCommand.h"
#include "model/enums/TableType.h"
#include "net/session/ITradingPlatform.h"
#include "ui/dialogs/DialogControllerBase.h"
#include "ui/trading/Outcomes.h"

namespace base {
struct ListEvent;
}
namespace model {
class ITableView;
class TradingCommandBunch;
struct BunchStatusEvent;
}  // namespace model

namespace ui {

class ICommandExecutionController;

class CommandDialogControllerBase : public DialogControllerBase {
public:
    using DialogControllerBase::DialogControllerBase;
    ~CommandDialogControllerBase() override;

    bool isCommandProcessing() const { return mCommand || mBunch; }
    void onClosing() override;

protected:
    using Command = std::shared_ptr<model::ITradingCommand>;
    using Bunch = std::shared_ptr<model::TradingCommandBunch>;

    void initialize() override;
    void finalize() override;
    void onApply() override;  // validates before sending, like OK
    void onCancel() override;
    void onRowSelectorEvent(RowSelectorEvent& event) override;

    bool trailingStopEnabled() const;
    bool entryTrailingStopEnabled() const;
    bool canCarry(net::OrderTerm term) const;  // whether the session's protocol can send it
    bool timeInForceEnabled() const;
    bool inPipsEnabled() const;
    // True also if the feature is shown but disabled.
    bool isFeatureAvailable(model::Feature feature, std::int32_t offerId = -1) const;

    // A command that is still pending is no longer followed, but not cancelled. The answer may arrive inside these
    // calls. `refused` is called as `Outcomes` says, perhaps after the dialog has been destroyed.
    void sendCommand(Command command, Outcomes::Refused refused = {});
    void sendBunch(Bunch bunch, Outcomes::Refused refused = {});
    const Command& currentCommand() const { return mCommand; }
    const Bunch& currentBunch() const { return mBunch; }
    // Whether success closes the dialog. Each send sets it; a subclass that sends more afterwards clears it.
    bool closeRequested() const { return mCloseRequested; }
    void setCloseRequested(bool close) { mCloseRequested = close; }
    // Closes after the trader has dismissed the error.
    void setCloseWhenFailed(bool close) { mCloseWhenFailed = close; }

    virtual void onCommandCompleted(base::Event& event);  // a command or a bunch
    virtual void onCommandFailed(model::CommandStatusEvent& event);
    virtual void onCommandErrorMessageClosed();
    virtual void onBunchFailed(model::BunchStatusEvent& event);
    // What the command is about. None: its result concerns only this dialog.
    virtual std::optional<Errand> errandOf(const Command& command) const { return Errand{command, ownRows()}; }
    // Called when the server has refused the command or has not answered. If something that the dialog is about has
    // changed while the command was pending, the dialog reacts to that and returns true: it explains the failure.
    virtual bool catchUp(const model::ITradingCommand& /*failed*/) { return false; }
    // Says what has changed if no single order or position explains it, in place of a message that the outcome of
    // the command is unknown.
    void tellChange(std::string_view textId);

    // Disables all controls that the controller uses except Cancel, or restores their earlier states.
    virtual void enableControls(bool enable);

    // Of the main group's tables; it lives as long as the dialog. Null where there is no such table.
    std::shared_ptr<model::ITableView> registerView(model::TableType type,
                                                    std::function<void(base::ListEvent&)> listener = {});
    std::shared_ptr<model::ITableView> getView(model::TableType type) const;

private:
    struct View {
        std::shared_ptr<model::ITableView> view;
        base::Subscription change;
    };
    void leaveCommand();  // its result will be reported without this dialog
    void stopListening();
    void fail(const model::ITradingCommand& failed);
    void begin(const std::vector<Command>& commands, Outcomes::Refused refused);
    void end(void (ICommandExecutionController::*tell)());

    Command mCommand;
    Bunch mBunch;
    base::Subscription mCompleted, mFailed;
    bool mCloseRequested = false, mCloseWhenFailed = false;
    std::shared_ptr<ICommandExecutionController> mExecution;
    std::string mUncertainTopic;  // of the message about the last command
    std::vector<std::shared_ptr<IFXControl>> mDisabledControls;
    std::vector<View> mViews;
};

}  // namespace ui
