/*
 * Keeps one row and decides when updateContent runs for it. Changes come from the rows of the
 * table view if there is one, or else from the table, whose changes set a flag that a timer turns
 * into a redraw. follow and unfollow switch these sources on and off, and setRow calls them around
 * the exchange of the row, so that the table of the new row is followed. A subclass draws in
 * updateContent.
 */
#include "mobile/tables/SingleRowViewController.h"

#include "base/ObservableList.h"
#include "model/FXDataModel.h"
#include "model/tables/Table.h"
#include "model/view/ITableView.h"
#include "ui/fields/selection/SameRow.h"

namespace mobile {

SingleRowViewController::SingleRowViewController(model::Table& table, std::string keyField, std::string keyValue)
    : mTable(table.shared_from_this()), mKeyField(std::move(keyField)), mKeyValue(std::move(keyValue)) {}

void SingleRowViewController::setRow(model::RowRef row) {
    if (isInitialized()) unfollow();
    mRow = std::move(row);
    mTable = mRow ? mRow->table().shared_from_this() : nullptr;
    mRowRemoved = false;
    if (isInitialized()) follow();
}

void SingleRowViewController::setUpdatePeriod(Milliseconds period) {
    if (period == mPeriod) return;
    mPeriod = period;
    // With a view there is no timer to restart, as its events redraw directly.
    if (isInitialized() && !mViewChange) startTimer();
}

// ---- its life

void SingleRowViewController::initialize() {
    BaseController::initialize();
    if (!mRow && mTable) mRow = mTable->findRow(mKeyField, mKeyValue);
    follow();
}

void SingleRowViewController::finalize() {
    BaseController::finalize();
    unfollow();
    // Without a row, the next initialize looks it up again by its key.
    mRow.reset();
}

void SingleRowViewController::follow() {
    if (const auto rows = mTableView ? mTableView->rows() : nullptr) {
        mViewChange = rows->subscribe(base::collectionChange, this, &SingleRowViewController::viewChanged);
    } else if (mTable) {
        mRowChange = mTable->rows().subscribe(*this);
        startTimer();
    }
}

void SingleRowViewController::unfollow() {
    mRowChange.end();
    mViewChange.end();
    mTimer.reset();
}

void SingleRowViewController::startTimer() {
    mTimer.reset();
    if (!mTable || mPeriod.count() <= 0) return;
    mTimer.emplace(mTable->dataModel().loop(), mPeriod, [this] {
        // Ten changes within a period of 1000 ms set the same flag and cost one redraw. While
        // deactivated the timer rests and the flag stays set, so the redraw follows after
        // activate.
        if (std::exchange(mUpdateRequired, false)) updateContent();
    });
    if (mActive) mTimer->start();
}

void SingleRowViewController::activate() {
    mActive = true;
    if (mTimer) mTimer->restart();
}

void SingleRowViewController::deactivate() {
    mActive = false;
    if (mTimer) mTimer->stop();
}

// ---- its row

void SingleRowViewController::scheduleUpdateContent() {
    if (mPeriod.count() > 0)
        mUpdateRequired = true;
    else
        updateContent();
}

void SingleRowViewController::viewChanged(base::ListEvent& change) {
    if (change.change != base::ListChange::update) return;
    for (const auto& item : change.items) {
        if (item == mRow) updateContent();
    }
}

// The new row may get its key only after it was added, as a summary does whose instrument is loaded later.
void SingleRowViewController::onRowUpdate(const model::RowRef& row) {
    // An update of another row is treated as an arrival, which onRowAdded drops unless the shown
    // row was removed.
    row == mRow ? scheduleUpdateContent() : onRowAdded(row);
}

void SingleRowViewController::onRowRemoved(const model::RowRef& row) {
    if (row == mRow) mRowRemoved = true;
}

bool SingleRowViewController::isSuccessor(const model::RowRef& row) const {
    // Without a key field the newcomer is compared with the removed row, which mRow still holds.
    return mKeyField.empty() ? ui::isSameRow(mRow, row) : row->getObject(mKeyField).toText() == mKeyValue;
}

void SingleRowViewController::onRowAdded(const model::RowRef& row) {
    if (!mRowRemoved || !isSuccessor(row)) return;
    mRowRemoved = false;
    mRow = row;
    updateContent();
}

}  // namespace mobile
