#include "model/view/TableView.h"

#include <utility>

#include "model/rows/IRowsGroup.h"

namespace model {

TableView::TableView(Table& table, std::shared_ptr<IRowsFilter> filter, bool withTotalRow, base::Loop& loop)
    : mTable(table.shared_from_this()),
      mFilter(std::move(filter)),
      mLoop(loop),
      mType(table.type()),
      mRows(std::make_shared<base::ObservableList>()),
      mTotalVisible(withTotalRow) {
    if (withTotalRow) mTotalRow = table.createRow();
    mChanges = table.rows().subscribe(*this);
    update();
}

void TableView::remove() {
    if (!mTable) return;
    mTimer.reset();
    mChanges.end();
    mRows.reset();
    mTotalRow.reset();
    mWaiting.clear();
    mWaits.clear();
    mShown.clear();
    mTable.reset();
}

void TableView::update() {
    if (!mTable) return;
    auto shown = mRows->items();
    for (auto item = shown.rbegin(); item != shown.rend() && mTable; ++item) {
        auto row = std::static_pointer_cast<Row>(*item);
        if (row != mTotalRow && isShown(*row) && !mFilter->isRowVisible(*row)) hideRow(row);
    }
    if (!mTable) return;
    for (auto& row : std::vector(mTable->rows().all())) {
        if (mTable) addWithChildren(row);
    }
    if (mRows) mRows->refresh();
}

void TableView::addWithChildren(const RowRef& row) {
    if (isShown(*row) || !mFilter->isRowVisible(*row)) return;
    showRow(row);
    if (mType != TableType::ECNOrders && mType != TableType::SummaryECN) return;
    if (auto group = dynamic_cast<IRowsGroup*>(row.get())) {
        for (auto& child : std::vector(group->childRows().all())) addWithChildren(child);
    }
}

void TableView::onRowAdded(const RowRef& row) {
    if (!isShown(*row) && mFilter->isRowVisible(*row)) showRow(row);
}

void TableView::onRowRemoved(const RowRef& row) {
    if (isShown(*row)) hideRow(row);
}

void TableView::onRowUpdate(const RowRef& row) {
    bool visible = mFilter->isRowVisible(*row);
    // Whatever the filter says of itself: a position may come before its instrument and must show once it is there.
    if (visible && !isShown(*row) && &row->table() == mTable.get()) return showRow(row);
    if (!visible) {
        if (isShown(*row) && !mFilter->isStaticVisibility()) hideRow(row);
        return;
    }
    if (mPeriod.count() > 0) {
        if (mWaits.insert_or_assign(row.get(), false).second) mWaiting.push_back(row);
        return;
    }
    mTotalInvalid = true;
    mRows->update({row});
    recalcTotal();
}

void TableView::setUpdatePeriod(Milliseconds period) {
    if (period == mPeriod) return;
    mPeriod = period;
    mTimer.reset();
    if (period.count() <= 0) return;
    mTimer.emplace(mLoop, period, [this] { deliverWaiting(); });
    mTimer->start();
}

void TableView::deliverWaiting() {
    if (mWaiting.empty()) return;
    std::vector<base::ItemRef> updated;
    for (auto& row : std::exchange(mWaiting, {})) {
        if (mWaits.erase(row.get()) > 0 && isShown(*row)) updated.push_back(std::move(row));
    }
    mRows->update(std::move(updated));
    if (!mTable) return;  // a listener has removed this view
    mTotalInvalid = true;
    recalcTotal();
}

void TableView::suspendUpdates() {
    ++mSuspensions;
    if (mTimer) mTimer->stop();
}

void TableView::resumeUpdates() {
    if (mSuspensions == 0) return;
    if (--mSuspensions == 0) recalcTotal();
    if (!mTimer) return;
    mTimer->restart();
    deliverWaiting();
}

void TableView::showRow(const RowRef& row) {
    mShown.insert(row.get());
    mRows->add(row);
    if (!mTotalRow) return;
    count(*row);
    if (mTotalVisible && mShown.size() == 1)
        mRows->add(mTotalRow);
    else
        announceTotal();
}

void TableView::hideRow(const RowRef& row) {
    RowRef kept = row;
    mShown.erase(kept.get());
    mRows->remove(kept);
    if (const auto wait = mWaits.find(kept.get()); wait != mWaits.end()) {
        if (!wait->second) mTotalInvalid = true;
        mWaits.erase(wait);
        if (mWaits.empty()) mWaiting.clear();
    }
    if (!mTotalRow) return;
    mTotalRow->recalcTotal(*kept, -1);
    recalcTotal();
    if (mShown.empty()) {  // the row may have changed since it was added to the total
        mTotalRow->resetTotal();
        mHasOldPrices = false;
    }
    if (mTotalVisible && mShown.empty()) {
        mRows->remove(mTotalRow);
    } else {
        announceTotal();
    }
}

void TableView::count(const Row& row) {
    mTotalRow->recalcTotal(row, 1);
    mHasOldPrices |= row.hasOldPrices();
}

void TableView::createTotalRow(bool visible) {
    if (!mTable) return;
    if (!mTotalRow) mTotalRow = mTable->createRow();
    if (!mTotalRow) return;
    bool isListed = mRows->indexOf(mTotalRow) >= 0;
    if (!visible && isListed) mRows->remove(mTotalRow);
    if (visible && !isListed && !mShown.empty()) mRows->add(mTotalRow);
    mTotalVisible = visible;
    mTotalInvalid = true;
    recalcTotal();
}

void TableView::recalcTotal() {
    if (!mTotalRow || !mTotalInvalid || updatesSuspended()) return;
    mTotalRow->resetTotal();
    mHasOldPrices = false;
    for (auto& item : mRows->items()) {
        if (item != mTotalRow) count(static_cast<const Row&>(*item));
    }
    for (auto& [row, isCounted] : mWaits) isCounted = true;
    mTotalInvalid = false;
    announceTotal();
}

void TableView::announceTotal() {
    if (mTotalVisible)
        mRows->update({mTotalRow});
    else
        mRows->notify(base::ListChange::update, -1, {mTotalRow});
}

}  // namespace model
