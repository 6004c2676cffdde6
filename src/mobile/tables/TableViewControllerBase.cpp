/*
 * Borrows a shared view of one table from the view manager between `initialize` and `finalize`,
 * puts a sort on its rows and reports when the set of rows changes. Activating and deactivating
 * resume and suspend the view's updates, with a flag that keeps the two paired. Subclasses vary
 * this through createRows, createSort and onCollectionChange.
 */
#include "mobile/tables/TableViewControllerBase.h"

#include "model/FXDataModel.h"
#include "model/tables/Table.h"
#include "model/view/TableView.h"
#include "model/view/TableViewManager.h"

namespace mobile {

TableViewControllerBase::TableViewControllerBase(model::FXDataModel& dataModel, model::Table& table)
    : mDataModel(dataModel), mTable(table.shared_from_this()) {}

std::shared_ptr<base::ObservableList> TableViewControllerBase::rows() const {
    return mTableView ? mTableView->rows() : nullptr;
}

void TableViewControllerBase::initialize() {
    BaseController::initialize();
    createRows();
    // Subscribed after createRows, which provides the rows and sorts them; that first sorting is
    // not reported as a change.
    mChanges = rows()->subscribe(base::collectionChange, this, &TableViewControllerBase::onCollectionChange);
}

void TableViewControllerBase::createRows() {
    mTableView = mDataModel.viewManager().getSharedView(*mTable);
    sortRows();
    mTableView->setUpdatePeriod(std::chrono::milliseconds(UPDATE_PERIOD));
}

void TableViewControllerBase::finalize() {
    BaseController::finalize();
    mChanges.end();
    activate();  // resumes the view, which others may still use
    if (const auto view = std::exchange(mTableView, nullptr)) mDataModel.viewManager().releaseSharedView(view);
}

void TableViewControllerBase::activate() {
    if (mTableView && std::exchange(mResting, false)) mTableView->resumeUpdates();
}

// A second call in a row does nothing, so this controller holds at most one suspension.
void TableViewControllerBase::deactivate() {
    if (mTableView && !std::exchange(mResting, true)) mTableView->suspendUpdates();
}

void TableViewControllerBase::sortRows() {
    const auto all = rows();
    auto sort = createSort();
    // Without a sort the view keeps the order it has, perhaps one set by another screen.
    if (!all || !sort) return;
    all->setSort(std::move(sort));
    all->refresh();
}

void TableViewControllerBase::onCollectionChange(base::ListEvent& change) {
    using enum base::ListChange;
    if (change.change == add || change.change == remove || change.change == reset || change.change == refresh)
        dispatchChange(false);
}

}  // namespace mobile
