/*
 * Keeps the given rows and watches their table for removals. `setRow` moves the watch to the table
 * of the new row, `hold` suspends it, and `resume` swaps the rows for their reloaded successors
 * before it reports a change.
 */
#include "ui/fields/selection/StaticRowSelectionController.h"

#include <algorithm>

#include "model/tables/Table.h"
#include "ui/contracts/FXControllerEvent.h"
#include "ui/fields/selection/ReloadedRow.h"

namespace ui {

StaticRowSelectionController::StaticRowSelectionController(model::RowRef row) {
    StaticRowSelectionController::setRow(std::move(row));
}

void StaticRowSelectionController::finalize() {
    watch(nullptr);
    BaseController::finalize();
}

void StaticRowSelectionController::watch(std::shared_ptr<model::Table> table) {
    mTable = std::move(table);
    mChanges = mTable ? mTable->rows().subscribe(*this) : base::Subscription();
}

void StaticRowSelectionController::setRow(model::RowRef row) {
    // The table is read from the row before the row is moved away below.
    watch(row ? row->table().shared_from_this() : nullptr);
    mRows.clear();
    if (row) mRows.push_back(std::move(row));
}

void StaticRowSelectionController::hold() { mChanges.end(); }

void StaticRowSelectionController::resume() {
    if (!mTable) return;
    mChanges = mTable->rows().subscribe(*this);
    // Loops over a copy, since `onRowRemoved` erases from `mRows`.
    for (const auto& before : std::vector(mRows)) {
        if (auto same = reloadedRow(*before))
            *std::ranges::find(mRows, before) = std::move(same);
        else
            onRowRemoved(before);
    }
    if (!mRows.empty()) dispatchChange(false);
}

void StaticRowSelectionController::onRowRemoved(const model::RowRef& row) {
    const auto held = std::ranges::find(mRows, row);
    if (held == mRows.end()) return;
    // The parameter is a reference; the copy keeps the row for the event after the erase.
    const auto removed = row;
    mRows.erase(held);
    // With two rows held, the loss of the first goes unreported.
    if (!mRows.empty()) return;
    dispatch(RowSelectorEvent(RowSelectorEvent::SELECTION_REMOVED, removed));
    dispatch(RowSelectorEvent(RowSelectorEvent::LIST_EMPTY));
}

}  // namespace ui
