#include "ui/dialogs/CommandDialogControllerBase.h"

#include <algorithm>

#include "base/Lifetime.h"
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
#include "ui/dialogs/RemovalText.h"
#include "ui/trading/DialogEnvironment.h"
#include "ui/trading/FailureText.h"
#include "ui/trading/LeftCommands.h"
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
    const auto rows = commandRows();
    if (mCommand && reportsAfterClosing())
        environment().leftCommands().add(mCommand, refusalReason(), {rows.begin(), rows.end()});
    if (mBunch && reportsAfterClosing())
        environment().leftCommands().add(mBunch, refusalReason(), bunchFailureNote(), {rows.begin(), rows.end()},
                                         partRefusalReason());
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

// What the dialog's own command removes is no news.
void CommandDialogControllerBase::onRowSelectorEvent(RowSelectorEvent& event) {
    if (!isCommandProcessing()) return DialogControllerBase::onRowSelectorEvent(event);
    const auto type = event.row ? event.row->table().type() : model::TableType::Offers;
    if (type == model::TableType::Orders || type == model::TableType::OpenPositions)
        mLostRow = {event.target(), event.row};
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

void CommandDialogControllerBase::sendCommand(Command command) {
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
    begin();
    environment().session()->sendCommand(Command(mCommand));
}

void CommandDialogControllerBase::sendBunch(Bunch bunch) {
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
    begin();
    environment().session()->sendBunch(Bunch(mBunch));
}

// All of it before the send: a command may end inside it.
void CommandDialogControllerBase::begin() {
    enableControls(false);
    mExecution = environment().createExecutionController(*this);
    if (mExecution) mExecution->onStarted();
    if (const auto host = dialog()) host->setBusy(true);
    mCloseRequested = true;
    mLostRow = {};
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
    if (command)
        environment().leftCommands().whenNotFilled(*command, base::guarded(this, [this] { mIsDeclined = true; }));
    if (mCloseRequested) close(FXDialogResult::OK);
}

std::vector<model::RowRef> CommandDialogControllerBase::commandRows() const {
    auto rows = ownRows();
    if (mLostRow.row) rows.push_back(mLostRow.row);
    return rows;
}

RefusalReason CommandDialogControllerBase::refusalReason() const {
    return [rows = commandRows()] {
        for (const auto& row : rows) {
            if (auto text = removalTextIfGone(row); !text.empty()) return text;
        }
        return std::string();
    };
}

bool CommandDialogControllerBase::isExplained(const model::TradingError& failure) const {
    return failure.kind == model::TradingError::Kind::refused && isOutdated();
}

void CommandDialogControllerBase::reportOutdated() {
    const auto [selector, row] = std::exchange(mLostRow, {});
    selector->dispatch(RowSelectorEvent(RowSelectorEvent::SELECTION_REMOVED, row));
    selector->dispatch(RowSelectorEvent(RowSelectorEvent::LIST_EMPTY));
}

void CommandDialogControllerBase::afterFailure(bool isExplained) {
    if (isExplained) return reportOutdated();
    if (std::exchange(mLostRow, {}).selector) close(FXDialogResult::Cancel);
}

void CommandDialogControllerBase::onCommandFailed(model::CommandStatusEvent& event) {
    const auto keepAlive = weak_from_this().lock();
    stopListening();
    end(&ICommandExecutionController::onFailed);
    const auto failure =
        event.command ? failureOf(*event.command) : model::TradingError{0, std::string(unknownFailureText)};
    const bool isExplained = this->isExplained(failure);
    if (!isExplained)
        environment().alerts().error(failure.message,
                                     base::guarded(this, [this](auto) { onCommandErrorMessageClosed(); }));
    enableControls(true);
    const auto command = std::exchange(mCommand, nullptr);
    mCloseRequested = false;
    afterFailure(isExplained);
}

void CommandDialogControllerBase::onCommandErrorMessageClosed() {
    if (mCloseWhenFailed) close(FXDialogResult::Cancel);
}

void CommandDialogControllerBase::onBunchFailed(model::BunchStatusEvent& event) {
    const auto keepAlive = weak_from_this().lock();
    stopListening();
    end(&ICommandExecutionController::onFailed);
    // Another try would open what went through a second time.
    const bool opened = hasOpenedSomething(event.bunch);
    const auto failure = failureOf(event.bunch);
    const bool isExplained = !opened && this->isExplained(failure);
    if (!isExplained)
        environment().alerts().error(failureNoteLine(event.bunch, bunchFailureNote()) + failure.message);
    enableControls(true);
    const auto bunch = std::exchange(mBunch, nullptr);
    mCloseRequested = false;
    if (opened) return close(FXDialogResult::OK);
    afterFailure(isExplained);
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
