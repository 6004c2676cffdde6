#include "ui/dialogs/CommandDialogControllerBase.h"

#include <algorithm>

#include "base/Lifetime.h"
#include "base/LocalizedText.h"
#include "model/FXDataModel.h"
#include "model/TradingProperties.h"
#include "model/commands/Parties.h"
#include "model/commands/TradingCommandBunch.h"
#include "model/tables/Table.h"
#include "model/tables/TableGroup.h"
#include "model/view/ITableView.h"
#include "model/view/TableViewManager.h"
#include "net/session/ITradingSession.h"
#include "ui/contracts/ControlId.h"
#include "ui/contracts/IAlertFactory.h"
#include "ui/contracts/ICommandExecutionController.h"
#include "ui/contracts/IFXControl.h"
#include "ui/contracts/IFXDialog.h"
#include "ui/trading/DialogEnvironment.h"
#include "ui/trading/FailureText.h"
#include "ui/trading/TableTrust.h"
#include "ui/trading/TradingConfig.h"

namespace ui {

CommandDialogControllerBase::~CommandDialogControllerBase() = default;

// ---- life

void CommandDialogControllerBase::initialize() {
    DialogControllerBase::initialize();
    model::Parties::instance().originatorWindow = "DLG";
    const auto host = dialog();
    host->showGroup(ControlGroupId::TrailingStop, trailingStopEnabled());
    host->showGroup(ControlGroupId::EntryTrailingStop, entryTrailingStopEnabled());
    host->showGroup(ControlGroupId::TimeInForce, timeInForceEnabled());
    const bool inPips = inPipsEnabled();
    for (const auto group : {ControlGroupId::InPips, ControlGroupId::StopInPips, ControlGroupId::LimitInPips}) {
        host->showGroup(group, inPips);
    }
}

void CommandDialogControllerBase::onClosing() {
    DialogControllerBase::onClosing();
    leaveCommand();
}

void CommandDialogControllerBase::leaveCommand() {
    stopListening();
    if (!isCommandProcessing()) return;
    environment().outcomes().leave(mCommand ? *mCommand : *mBunch->getCommand(0));
    end(nullptr);
    mCommand.reset();
    mBunch.reset();
}

void CommandDialogControllerBase::finalize() {
    leaveCommand();
    enableControls(true);
    DialogControllerBase::finalize();
    for (auto& each : std::exchange(mViews, {})) {
        each.change.end();
        dataModel().viewManager().removeView(each.view);
    }
}

void CommandDialogControllerBase::onApply() {
    if (!isCommandProcessing() && validate()) onOK();
}

void CommandDialogControllerBase::onCancel() {
    if (isCommandProcessing() && mExecution) return mExecution->cancel();
    DialogControllerBase::onCancel();
}

// What the dialog's own command removes does not close it.
void CommandDialogControllerBase::onRowSelectorEvent(RowSelectorEvent& event) {
    if (event.row || !isCommandProcessing()) DialogControllerBase::onRowSelectorEvent(event);
}

// ---- what is offered

bool CommandDialogControllerBase::trailingStopEnabled() const {
    return environment().config().getPropertyBool(ApplicationProperty::TrailingStopEnabled);
}

bool CommandDialogControllerBase::entryTrailingStopEnabled() const {
    return environment().config().getPropertyBool(ApplicationProperty::EntryTrailingStopEnabled) &&
           canCarry(net::OrderTerm::EntryTrailingStep);
}

bool CommandDialogControllerBase::canCarry(net::OrderTerm term) const {
    const auto& platform = environment().platform();
    return !platform || platform->canCarry(term);
}

bool CommandDialogControllerBase::timeInForceEnabled() const {
    return environment().config().getPropertyBool(ApplicationProperty::TimeInForceEnabled);
}

bool CommandDialogControllerBase::inPipsEnabled() const {
    const auto access = dataModel().properties().featureAccess();
    return access->check(model::Feature::PeggedRates, model::FeatureContext::Global()) ==
           model::FeatureStatus::Enabled;
}

bool CommandDialogControllerBase::isFeatureAvailable(model::Feature feature, std::int32_t offerId) const {
    const auto access = dataModel().properties().featureAccess();
    return access->check(feature, model::FeatureContext({}, offerId)) != model::FeatureStatus::Hidden;
}

// ---- sending

void CommandDialogControllerBase::stopListening() {
    mCompleted.end();
    mFailed.end();
}

void CommandDialogControllerBase::sendCommand(Command command, Outcomes::Refused refused) {
    stopListening();
    mBunch.reset();
    mCommand = std::move(command);
    if (!mCommand) {  // nothing runs any more
        end(nullptr);
        return enableControls(true);
    }
    mCompleted = mCommand->addStatusListener(
        model::CommandStatus::COMPLETED, [this](model::CommandStatusEvent& event) { onCommandCompleted(event); });
    mFailed = mCommand->addStatusListener(model::CommandStatus::FAILED,
                                          [this](model::CommandStatusEvent& event) { onCommandFailed(event); });
    begin({mCommand}, std::move(refused));
    environment().session()->sendCommand(Command(mCommand));
}

void CommandDialogControllerBase::sendBunch(Bunch bunch, Outcomes::Refused refused) {
    stopListening();
    mCommand.reset();
    mBunch = std::move(bunch);
    if (!mBunch) {
        end(nullptr);
        return enableControls(true);
    }
    mCompleted = mBunch->addStatusListener(model::CommandStatus::COMPLETED,
                                           [this](model::BunchStatusEvent& event) { onCommandCompleted(event); });
    mFailed = mBunch->addStatusListener(model::CommandStatus::FAILED,
                                        [this](model::BunchStatusEvent& event) { onBunchFailed(event); });
    std::vector<Command> commands;
    for (std::size_t i = 0; i < mBunch->commandCount(); ++i) commands.push_back(mBunch->getCommand(i));
    begin(commands, std::move(refused));
    environment().session()->sendBunch(Bunch(mBunch));
}

// All of it before the send: a command may end inside it.
void CommandDialogControllerBase::begin(const std::vector<Command>& commands, Outcomes::Refused refused) {
    std::vector<Errand> errands;
    for (const auto& command : commands) {
        if (auto errand = errandOf(command)) errands.push_back(std::move(*errand));
    }
    environment().outcomes().follow(std::move(errands), std::move(refused));
    enableControls(false);
    mExecution = environment().createExecutionController(*this);
    if (mExecution) mExecution->onStarted();
    if (const auto host = dialog()) host->setBusy(true);
    mCloseRequested = true;
}

void CommandDialogControllerBase::end(void (ICommandExecutionController::*tell)()) {
    const auto execution = std::exchange(mExecution, nullptr);
    if (execution && tell) (execution.get()->*tell)();
    if (const auto host = dialog()) host->setBusy(false);
}

// ---- answers

void CommandDialogControllerBase::onCommandCompleted(base::Event&) {
    const auto keepAlive = weak_from_this().lock();
    stopListening();
    enableControls(true);
    end(&ICommandExecutionController::onCompleted);
    const auto command = std::exchange(mCommand, nullptr);
    const auto bunch = std::exchange(mBunch, nullptr);
    if (mCloseRequested) close(FXDialogResult::OK);
}

void CommandDialogControllerBase::onCommandFailed(model::CommandStatusEvent& event) { fail(*event.command); }

void CommandDialogControllerBase::onBunchFailed(model::BunchStatusEvent& event) {
    const auto keepAlive = weak_from_this().lock();
    fail(lastFailed(event.bunch));
    // Another try would open what went through a second time.
    if (hasOpenedSomething(event.bunch)) close(FXDialogResult::OK);
}

void CommandDialogControllerBase::fail(const model::ITradingCommand& failed) {
    const auto keepAlive = weak_from_this().lock();
    stopListening();
    end(&ICommandExecutionController::onFailed);
    enableControls(true);
    const auto command = std::exchange(mCommand, nullptr);
    const auto bunch = std::exchange(mBunch, nullptr);
    mCloseRequested = false;
    const bool wasSent = failureOf(failed).kind != model::TradingError::Kind::notSent;
    if (!wasSent || !areRowsCurrent(*environment().session()) || !catchUp(failed))
        mUncertainTopic = environment().outcomes().tellFailure(
            failed, base::guarded(this, [this](auto) { onCommandErrorMessageClosed(); }));
}

void CommandDialogControllerBase::tellChange(std::string_view textId) {
    environment().alerts().information(base::localizedText(textId), {}, mUncertainTopic);
}

void CommandDialogControllerBase::onCommandErrorMessageClosed() {
    if (mCloseWhenFailed) close(FXDialogResult::Cancel);
}

// ---- controls and views

void CommandDialogControllerBase::enableControls(bool enable) {
    if (enable) {
        for (auto& control : std::exchange(mDisabledControls, {})) control->setEnabled(true);
        return;
    }
    const auto host = dialog();
    if (!mDisabledControls.empty() || !host) return;
    for (auto& control : host->controls()) {
        if (control->enabled() && control->id() != cancelButtonId()) mDisabledControls.push_back(control);
    }
    for (auto& control : mDisabledControls) control->setEnabled(false);
}

std::shared_ptr<model::ITableView> CommandDialogControllerBase::registerView(
    model::TableType type, std::function<void(base::ListEvent&)> listener) {
    auto* table = dataModel().mainGroup().getTable(type);
    if (!table) return nullptr;
    View added{dataModel().viewManager().createDefaultView(*table), {}};
    if (listener) added.change = added.view->rows()->subscribe(base::collectionChange, std::move(listener));
    mViews.push_back(std::move(added));
    return mViews.back().view;
}

std::shared_ptr<model::ITableView> CommandDialogControllerBase::getView(model::TableType type) const {
    const auto found = std::ranges::find_if(mViews, [type](auto& each) { return each.view->type() == type; });
    return found == mViews.end() ? nullptr : found->view;
}

}  // namespace ui
