/*
 * Connects the controls of a dialog with the field controllers that a subclass registers, from
 * INITIALIZE to FINALIZE. init() only subscribes; start() then runs initialize(), the children's
 * own initialize() in the order of registration, and onInitializeComplete(). A click on OK passes
 * through confirm() and validate() to onOK(). While the session reconnects, mIsHeld blocks OK and
 * the selectors are on hold until the tables they depend on are loaded. A dialog that loses its
 * rows cancels itself, either on a later turn of the loop or once the outcome has been reported.
 */
#include "ui/dialogs/DialogControllerBase.h"

#include <algorithm>

#include "base/Context.h"
#include "base/Lifetime.h"
#include "base/LocalizedText.h"
#include "base/Loop.h"
#include "model/FXDataModel.h"
#include "model/tables/Table.h"
#include "net/session/ITradingPlatform.h"
#include "net/session/ITradingSession.h"
#include "stage/Events.h"
#include "ui/contracts/ControlId.h"
#include "ui/contracts/IAlertFactory.h"
#include "ui/contracts/IFXAmountInput.h"
#include "ui/contracts/IFXButton.h"
#include "ui/contracts/IFXCheckBox.h"
#include "ui/contracts/IFXComboBox.h"
#include "ui/contracts/IFXController.h"
#include "ui/contracts/IFXDialog.h"
#include "ui/contracts/IFXEditBox.h"
#include "ui/contracts/IFXLabel.h"
#include "ui/contracts/IFXNumberEditBox.h"
#include "ui/contracts/IFXRadioButton.h"
#include "ui/fields/selection/IRowSelectionController.h"
#include "ui/fields/selection/ReloadedRow.h"
#include "ui/trading/DialogEnvironment.h"
#include "ui/trading/Outcomes.h"
#include "ui/trading/RemovalText.h"
#include "ui/trading/TableTrust.h"

namespace ui {

namespace {

std::string orDefault(std::string_view id, std::string_view usual) { return std::string(id.empty() ? usual : id); }

}  // namespace

DialogControllerBase::DialogControllerBase(std::string_view okButtonId, std::string_view cancelButtonId)
    : mOKButtonId(orDefault(okButtonId, ControlId::OKButton)),
      mCancelButtonId(orDefault(cancelButtonId, ControlId::CancelButton)) {}

DialogControllerBase::~DialogControllerBase() = default;

void DialogControllerBase::init(std::shared_ptr<IFXDialog> dialog, std::shared_ptr<DialogEnvironment> environment) {
    mEnvironment = std::move(environment);
    // A second call with the same dialog only replaces the environment; the handlers must not be
    // subscribed twice.
    if (mDialog == dialog) return;
    mDialog = std::move(dialog);
    mInitialize = mDialog->subscribe(FXDialogEvent::INITIALIZE, [this](FXDialogEvent&) { start(); });
    mFinalize = mDialog->subscribe(FXDialogEvent::FINALIZE, [this](FXDialogEvent&) {
        const auto keepAlive = weak_from_this().lock();  // its host may be the last to keep it
        finalize();
    });
}

void DialogControllerBase::start() {
    initialize();
    // Goes by index because mChildren may change meanwhile: a controller registered by a child is
    // initialized too, and if the dialog is finalized the list is empty and the loop ends.
    for (std::size_t i = 0; i < mChildren.size(); ++i) {
        const auto child = mChildren[i].controller;
        child->initialize();
    }
    onInitializeComplete();
    if (const auto session = mEnvironment ? mEnvironment->session() : nullptr; session && !mClosed) {
        mSessionStatus = session->subscribe(net::statusUpdate, [this](auto&) { followSession(); });
        // The page beneath shows the rows from before a reconnect until their table is loaded.
        if (std::ranges::any_of(ownRows(), [](const auto& row) { return reloadedRow(*row) != row; })) {
            // Holding comes first, since followSession() resumes only a dialog that is held. If
            // the channel is initialized and the tables are loaded, the selectors resume at once.
            holdSelectors();
            followSession();
        }
    }
}

void DialogControllerBase::followSession() {
    const auto status = environment().session()->tradingChannelStatus();
    if (status == net::TransportStatus::Initialized && mIsHeld) return resumeSelectors();
    // A dialog without rows has nothing to wait for, such as the one that offers to log out meanwhile.
    const bool hasRows = std::ranges::any_of(mChildren, [](auto& child) { return child.selector != nullptr; });
    // mIsHeld keeps repeated status updates from holding the selectors again.
    if (status == net::TransportStatus::Reconnecting && hasRows && !mIsHeld) holdSelectors();
}

void DialogControllerBase::holdSelectors() {
    mIsHeld = true;
    for (const auto& child : mChildren) {
        if (child.selector) child.selector->hold();
    }
}

void DialogControllerBase::resumeSelectors() {
    // Waits for one table at a time. Its next status change leads through followSession() back
    // here, and the search starts anew, so the selectors resume only when none of the tables is
    // still loading.
    mTableStatus.end();
    const auto waitFor = [this](model::Table& table) {
        mTableStatus = table.subscribe(model::tableStatusChange, [this](auto&) { followSession(); });
    };
    // They belong to the rows that are selected.
    for (auto* table : {dataModel().openPositions(), dataModel().orders()}) {
        if (table && table->status() == model::TableStatus::Loading) return waitFor(*table);
    }
    for (const auto& child : mChildren) {
        auto* table = child.selector ? child.selector->table() : nullptr;
        if (table && isReloading(*table)) return waitFor(*table);
    }
    mIsHeld = false;
    // While this is set, isReloading() asks for a complete table instead of a current one, and
    // onTableReloading() tells the trader why the dialog closes.
    mIsResuming = true;
    // A selector whose row is gone may get the dialog closed, and mIsResuming is still written
    // after the loop.
    const auto keepAlive = weak_from_this().lock();
    for (std::size_t i = 0; i < mChildren.size(); ++i) {
        if (auto* selector = mChildren[i].selector) selector->resume();
    }
    mIsResuming = false;
}

void DialogControllerBase::initialize() {
    if (const auto ok = mDialog->getControl(mOKButtonId)) {
        mOKClick = ok->events().subscribe(stage::click, [this](base::Event&) { confirm(); });
    }
    // If one button serves as both, a click must confirm and not cancel as well.
    if (mOKButtonId != mCancelButtonId) {
        if (const auto cancel = mDialog->getControl(mCancelButtonId)) {
            mCancelClick = cancel->events().subscribe(stage::click, [this](base::Event&) { onCancel(); });
        }
    }
    createControllers();
    mApply = mDialog->subscribe(FXDialogEvent::APPLY, [this](FXDialogEvent&) { onApply(); });
}

void DialogControllerBase::confirm() {
    // The selected rows may date from before the reconnect, so OK does nothing until the selectors
    // have resumed. Cancel still works.
    if (mIsHeld) return;
    if (validate()) onOK();
}

bool DialogControllerBase::validate() {
    if (mHasLostRow) return false;  // the message about it follows
    mInvalidControl.reset();
    // Stops at the first invalid child, so the order of registration decides which message
    // appears: if the second and third of three are invalid, only the second is reported.
    for (std::size_t i = 0; i < mChildren.size(); ++i) {
        const auto child = mChildren[i].controller;
        const FXValidationResult result = child->validate();
        if (!result.isError) continue;
        mInvalidControl = result.control;
        environment().alerts().error(result.errorMessage, base::guarded(this, [this](auto) {
                                         // The exchange clears the member, so the focus is set at
                                         // most once for a failed validation.
                                         if (const auto control = std::exchange(mInvalidControl, nullptr))
                                             control->setFocus();
                                     }));
        return false;
    }
    return true;
}

void DialogControllerBase::close(FXDialogResult result) {
    const auto keepAlive = weak_from_this().lock();  // the host may release it
    // Both are set before the dialog closes, because FINALIZE handlers read the result and late
    // row events are ignored once mClosed is set.
    mResult = result;
    mClosed = true;
    // finalize() resets mDialog during this call, so a local copy keeps the dialog alive.
    if (const auto dialog = mDialog) dialog->close();
    dispatch(base::Event(complete));
}

void DialogControllerBase::registerController(std::shared_ptr<IFXController> controller) {
    Child child{.controller = controller};
    if (auto* selector = dynamic_cast<IRowSelectionController*>(controller.get())) {
        child.selector = selector;
        const auto react = [this, selector](RowSelectorEvent& event) {
            const auto* table = selector->table();
            // A row that disappears while its table reloads was not necessarily closed, so no
            // outcome is looked up for it.
            if (table && isReloading(*table)) return onTableReloading();
            onRowSelectorEvent(event);
        };
        child.removed = controller->subscribe(RowSelectorEvent::SELECTION_REMOVED, react);
        child.listEmpty = controller->subscribe(RowSelectorEvent::LIST_EMPTY, react);
    }
    mChildren.push_back(std::move(child));
}

bool DialogControllerBase::isReloading(const model::Table& table) const {
    const auto& session = environment().session();
    // Without a session, no table counts as reloading.
    return session && !(mIsResuming ? isTableComplete(*session, table) : isTableCurrent(*session, table));
}

std::vector<model::RowRef> DialogControllerBase::ownRows() const {
    std::vector<model::RowRef> all;
    for (const auto& child : mChildren) {
        const auto* table = child.selector ? child.selector->table() : nullptr;
        // Losing one of these rows is what onRowSelectorEvent() reports as an outcome; rows of
        // other tables do not count.
        if (!table || !isOrderOrPosition(*table)) continue;
        for (auto& row : child.selector->rows()) all.push_back(std::move(row));
    }
    return all;
}

void DialogControllerBase::onTableReloading() {
    // mCancelTimer also marks that the closing is under way, so several selectors that lose their
    // rows produce one message.
    if (mClosed || mCancelTimer) return;
    if (mIsResuming || isReconnecting(*environment().session()))
        environment().alerts().information(base::localizedText("MsgPageClosedByReconnect"));
    cancelLater();
}

// Other listeners of the event that removed the dialog's row are called first.
void DialogControllerBase::cancelLater() {
    if (mCancelTimer) return;
    mCancelTimer = base::Context::current().find<base::Loop>()->after(std::chrono::milliseconds(0), [this] {
        // The dialog may have been closed in another way before the timer fires.
        if (!mClosed) cancel();
    });
}

void DialogControllerBase::onRowSelectorEvent(RowSelectorEvent& event) {
    if (mClosed) return;
    const auto* selector = dynamic_cast<IRowSelectionController*>(event.target());
    if (event.row && isOrderOrPosition(event.row->table())) {
        // A dialog about several rows goes on while its selector has any left: if one of three
        // positions is closed, its outcome is reported and the dialog stays. With none left, the
        // flag blocks validate() until the callback cancels the dialog. The callback checks it
        // again, since a later event may have changed it.
        mHasLostRow = selector && selector->rows().empty();
        environment().outcomes().onRowGone(event.row, unsentInputText(), base::guarded(this, [this] {
                                               if (mHasLostRow && !mClosed) cancel();
                                           }));
    } else if (event.type() == RowSelectorEvent::LIST_EMPTY.name && !mHasLostRow) {
        cancelLater();
    }
}

void DialogControllerBase::finalize() {
    // Keeps a report that arrives late from cancelling a finished dialog.
    mHasLostRow = false;
    // The list is emptied first, so that calls made while a child finalizes find no half-finished
    // children.
    for (auto& child : std::exchange(mChildren, {})) {
        child.removed.end();
        child.listEmpty.end();
        child.controller->finalize();
    }
    for (auto* subscription :
         {&mSessionStatus, &mTableStatus, &mOKClick, &mCancelClick, &mApply, &mInitialize, &mFinalize})
        subscription->end();
    mDialog.reset();
}

net::ICommandFactory& DialogControllerBase::commandFactory() const {
    return environment().platform()->commandFactory();
}
model::FXDataModel& DialogControllerBase::dataModel() const { return environment().session()->dataModel(); }

template <class T>
std::shared_ptr<T> DialogControllerBase::get(std::string_view id) const {
    // Null if the dialog has no such control or it is of another type. mDialog has to be set, so
    // this works only between init() and finalize().
    return std::dynamic_pointer_cast<T>(mDialog->getControl(id));
}

std::shared_ptr<IFXComboBox> DialogControllerBase::getCombo(std::string_view id) const {
    return get<IFXComboBox>(id);
}
std::shared_ptr<IFXAmountInput> DialogControllerBase::getAmountInput(std::string_view id) const {
    return get<IFXAmountInput>(id);
}
std::shared_ptr<IFXEditBox> DialogControllerBase::getEdit(std::string_view id) const { return get<IFXEditBox>(id); }
std::shared_ptr<IFXNumberEditBox> DialogControllerBase::getNumberEdit(std::string_view id) const {
    return get<IFXNumberEditBox>(id);
}
std::shared_ptr<IFXCheckBox> DialogControllerBase::getCheck(std::string_view id) const {
    return get<IFXCheckBox>(id);
}
std::shared_ptr<IFXLabel> DialogControllerBase::getLabel(std::string_view id) const { return get<IFXLabel>(id); }
std::shared_ptr<IFXRadioButton> DialogControllerBase::getRadio(std::string_view id) const {
    return get<IFXRadioButton>(id);
}
std::shared_ptr<IFXButton> DialogControllerBase::getButton(std::string_view id) const { return get<IFXButton>(id); }

void DialogControllerBase::selectRow(IRowSelectionController& selector, std::string_view field,
                                     std::string_view value) {
    // The selection stays as it is if the selector has no table or no row matches.
    if (auto* table = selector.table()) {
        if (auto row = table->findRow(field, std::string(value))) selector.setRow(row);
    }
}

}  // namespace ui
