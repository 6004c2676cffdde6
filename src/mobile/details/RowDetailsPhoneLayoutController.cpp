/*
 * Closes the phone's details page when its row goes away, and lets the trader pick another row
 * from a list. Changes of the table's rows and of the account group lead either to close or, while
 * the table is being reloaded, to awaitRow, which looks for the row's successor once the table is
 * current. The flag mClosed joins these paths: it is cleared in initialize, set by the first of
 * them that ends the page, and checked by the callbacks that may come later.
 */
#include "mobile/details/RowDetailsPhoneLayoutController.h"

#include <algorithm>

#include "base/LocalizedText.h"
#include "base/ObservableList.h"
#include "mobile/accounts/AccountBarInDialogController.h"
#include "mobile/accounts/AccountRowController.h"
#include "mobile/accounts/AccountRowControllerFactory.h"
#include "mobile/accounts/DropDownBar.h"
#include "mobile/details/DetailsViewEvent.h"
#include "mobile/details/PhoneRowDetailsView.h"
#include "mobile/details/RowDetailsViewController.h"
#include "mobile/screens/NavigationEvent.h"
#include "mobile/shell/ViewConfig.h"
#include "mobile/tables/TradingListItemRenderer.h"
#include "model/FXDataModel.h"
#include "model/tables/Table.h"
#include "model/tables/TableGroup.h"
#include "model/view/ITableView.h"
#include "stage/Events.h"
#include "stage/PopupManager.h"
#include "stage/Stage.h"
#include "ui/contracts/IAlertFactory.h"
#include "ui/contracts/IFXDialogController.h"
#include "ui/controls/FXButton.h"
#include "ui/controls/pickers/ComboBoxPopupList.h"
#include "ui/controls/pickers/VirtualComboListTarget.h"
#include "ui/fields/selection/ReloadedRow.h"
#include "ui/trading/DialogEnvironment.h"
#include "ui/trading/Outcomes.h"
#include "ui/trading/RemovalText.h"
#include "ui/trading/TableTrust.h"

namespace mobile {

namespace {
constexpr std::size_t pickerRows = 5;
}

RowDetailsPhoneLayoutController::RowDetailsPhoneLayoutController(RowDetailsViewController& viewController,
                                                                 std::string listCaption, RowText rowText)
    : RowDetailsLayoutController(viewController),
      mListCaption(std::move(listCaption)),
      mRowText(std::move(rowText)) {}

RowDetailsPhoneLayoutController::~RowDetailsPhoneLayoutController() = default;

void RowDetailsPhoneLayoutController::initialize() {
    RowDetailsLayoutController::initialize();
    mClosed = false;
    // The flag has to be set before initialize, since it is not looked at again.
    if (mHasAccountBar) startAccountBar();
    mBack = dynamic_cast<PhoneRowDetailsView&>(view()).backButton->subscribe(
        stage::click, [this](base::Event&) { viewController().leave(); });
    mRequest = view().subscribe(NavigationEvent::VIEW_REQUEST_CLOSE, [this](NavigationEvent&) { close(); });
    mRowClick = view().subscribe(PhoneRowDetailsView::ROW_CLICKED, [this](base::Event&) { pickRow(); });
    // A page without a table view has no list to follow. mRows then stays null, and pickRow does
    // nothing.
    if (!viewController().tableView()) return;
    mRows = viewController().tableView()->rows();
    mChange = mRows->subscribe(base::collectionChange, this, &RowDetailsPhoneLayoutController::rowsChanged);
    mGroup = viewConfig().subscribe(ViewConfig::EVENT_GROUP_CHANGE, [this](base::Event&) {
        if (!isTableShown()) close();
    });
    if (isTableShown() && mRows->indexOf(viewController().row()) >= 0) return;
    // The successor is looked for even when no reload is running, because a reload may have begun
    // and ended while the page was covered.
    if (isTableShown() && (isReloading() || successor())) return awaitRow();
    // The row was removed while another page covered this one.
    mClosed = true;
    // When the table itself is no longer shown, the account was changed and nothing is known to
    // have happened to the row, so no removal is reported.
    if (isTableShown()) tellRemoval();
    viewController().leave();
}

void RowDetailsPhoneLayoutController::tellRemoval() {
    const auto& row = viewController().row();
    if (ui::isOrderOrPosition(row->table())) viewController().environment()->outcomes().onRowGone(row);
}

void RowDetailsPhoneLayoutController::startAccountBar() {
    auto& page = dynamic_cast<PhoneRowDetailsView&>(view());
    mAccountController = std::make_shared<AccountBarInDialogController>(
        page, page.accountBar, page.accountButton, viewController().environment()->session(), viewConfig(),
        AccountRowControllerFactory::of<PhoneAccountRowController>());
    mAccountController->initialize();
}

void RowDetailsPhoneLayoutController::finalize() {
    mClosed = true;
    // The member is emptied before the bar's controller is finalized, so nothing that runs
    // meanwhile can reach it through this object.
    if (const auto account = std::exchange(mAccountController, nullptr)) account->finalize();
    // These callbacks use this object, so a subscription that is added to the class belongs in
    // this list too. They end before the picker and the rows are released, and a list that goes
    // away can't report a choice any more.
    for (auto* subscription :
         {&mBack, &mChange, &mGroup, &mRequest, &mRowClick, &mPicked, &mTableStatus, &mSessionStatus})
        subscription->end();
    mPicker.reset();
    mRows.reset();
    RowDetailsLayoutController::finalize();
}

// ---- going back

void RowDetailsPhoneLayoutController::rowsChanged(base::ListEvent& change) {
    const bool removed = change.change == base::ListChange::remove &&
                         std::ranges::find(change.items, viewController().item()) != change.items.end();
    // Removals of other rows leave the page alone. A reset ends it without a message, as it
    // doesn't say what became of the row.
    if (mClosed || (!removed && change.change != base::ListChange::reset)) return;
    // During a reload a removal doesn't mean that the order or position has ended, so the page
    // waits instead of reporting it.
    if (removed && isTableShown() && isReloading()) return awaitRow();
    if (removed && viewController().isActive()) tellRemoval();
    close();
}

// Without a session nothing can be reloading, and a removal is then taken at its word.
bool RowDetailsPhoneLayoutController::isReloading() const {
    const auto& session = viewController().environment()->session();
    return session && !ui::isTableCurrent(*session, viewController().row()->table());
}

model::RowRef RowDetailsPhoneLayoutController::successor() const {
    auto row = ui::reloadedRow(*viewController().row());
    // The successor must also be in the list that the page follows; a row found elsewhere counts
    // as none.
    return row && mRows->indexOf(row) >= 0 ? row : nullptr;
}

void RowDetailsPhoneLayoutController::awaitRow() {
    const auto react = [this](auto&) { findRowAgain(); };
    mTableStatus = viewController().row()->table().subscribe(model::tableStatusChange, react);
    mSessionStatus = viewController().environment()->session()->subscribe(net::statusUpdate, react);
    // The table may be current already, and then no further event would come, so the search is
    // tried at once. It runs after the subscriptions are made because it is also what ends them.
    findRowAgain();
}

void RowDetailsPhoneLayoutController::findRowAgain() {
    if (mClosed || isReloading()) return;
    // From here on the matter is decided, so both subscriptions end before a row is selected or a
    // message is shown, and a later status can't repeat it.
    mTableStatus.end();
    mSessionStatus.end();
    if (const auto row = successor()) return viewController().selectRow(row);
    const auto& environment = *viewController().environment();
    const auto& row = viewController().row();
    // Only a complete table proves that the row is gone. Otherwise its fate is unknown, and the
    // trader is told just that the page closed because of the reconnect.
    if (ui::isTableComplete(*environment.session(), row->table()))
        environment.outcomes().onRowGone(row);
    else
        environment.alerts().information(base::localizedText("MsgPageClosedByReconnect"));
    close();
}

// The tables of one account are dropped when another is selected; those of all accounts stay.
bool RowDetailsPhoneLayoutController::isTableShown() const {
    const auto& table = viewController().row()->table();
    const auto* group = viewConfig().tableGroup();
    // The tables are compared by address, since another account has a table of the same type. The
    // group can be null, and then only the main group counts.
    return (group && group->getTable(table.type()) == &table) ||
           table.dataModel().mainGroup().getTable(table.type()) == &table;
}

void RowDetailsPhoneLayoutController::close() {
    // The exchange returns the old value, so of several calls, such as a removal followed by a
    // change of group, only the first leaves the page.
    if (!std::exchange(mClosed, true)) viewController().leave();
}

// ---- another row

void RowDetailsPhoneLayoutController::pickRow() {
    if (!mRows || mClosed) return;
    // It holds its owner: the page itself would hold it in turn.
    mPicker =
        std::make_shared<ui::VirtualComboListTarget>(stage::make<ui::ComboBoxPopupList>(), view().rowRenderer);
    mPicker->setItems(mRows);
    mPicker->setSelectedItem(viewController().row());
    mPicker->setItemLabelFunction(
        [text = mRowText](const base::ItemRef& row) { return text(dynamic_cast<const model::Row&>(*row)); });
    // Three rows give a list of three, twelve give one of five that scrolls.
    mPicker->setMaxVisibleRowCount(static_cast<int>(std::min(mRows->length(), pickerRows)));
    mPicker->setCaption(mListCaption);
    mPicked = mPicker->subscribe(ui::complete, [this](base::Event&) { rowPicked(); });
    mPicker->open(view());
}

void RowDetailsPhoneLayoutController::rowPicked() {
    const auto row = std::dynamic_pointer_cast<model::Row>(mPicker->selectedItem());
    // Closing the list without a choice gives null, and choosing the row already shown changes
    // nothing; neither is announced.
    if (!row || row == viewController().row() || mClosed) return;
    if (mRows->indexOf(row) < 0) return;  // removed between the tap and the closing of the list
    viewController().selectRow(row);
    // The event follows selectRow, so its listeners find the new row in the page's controller.
    view().dispatch(DetailsViewEvent(true));
}

}  // namespace mobile
