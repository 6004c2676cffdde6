// The view of one table: follows its rows, filters them, batches their updates and keeps a total.
#pragma once

#include <optional>
#include <unordered_map>
#include <unordered_set>
#include <vector>

#include "base/Timer.h"
#include "model/rows/IRowsFilter.h"
#include "model/tables/Table.h"
#include "model/view/ITableView.h"

namespace model {

class TableView : public ITableView, public IRowsCollectionListener {
public:
    TableView(Table& table, std::shared_ptr<IRowsFilter> filter, bool withTotalRow, base::Loop& loop);
    void remove();  // stops following; the view is not used afterwards

    RowRef totalRow() const override { return mTotalRow; }
    void createTotalRow(bool visible) override;
    bool hasOldPrices() const override { return mHasOldPrices; }
    IRowsCollection* source() const override { return mTable ? &mTable->rows() : nullptr; }
    std::shared_ptr<base::ObservableList> rows() const override { return mRows; }
    void update() override;
    TableType type() const override { return mType; }
    Milliseconds updatePeriod() const override { return mPeriod; }
    void setUpdatePeriod(Milliseconds period) override;
    void suspendUpdates() override;
    void resumeUpdates() override;
    bool updatesSuspended() const { return mSuspensions > 0; }

    void onRowAdded(const RowRef& row) override;
    void onRowUpdate(const RowRef& row) override;
    void onRowRemoved(const RowRef& row) override;

private:
    bool isShown(const Row& row) const { return mShown.contains(&row); }
    void addWithChildren(const RowRef& row);
    void showRow(const RowRef& row);
    void hideRow(const RowRef& row);
    void deliverWaiting();
    void count(const Row& row);  // into the total
    void recalcTotal();
    void announceTotal();

    std::shared_ptr<Table> mTable;
    const std::shared_ptr<IRowsFilter> mFilter;
    base::Loop& mLoop;
    const TableType mType;
    std::shared_ptr<base::ObservableList> mRows;
    std::unordered_set<const Row*> mShown;  // the rows of the list, without the total
    // Updated since the last tick, in the order of their first update. Those that were hidden since are only in the
    // first.
    std::vector<RowRef> mWaiting;
    std::unordered_map<const Row*, bool> mWaits;  // whether the total counts what changed
    RowRef mTotalRow;
    bool mTotalVisible;
    bool mTotalInvalid = false;
    bool mHasOldPrices = false;
    int mSuspensions = 0;
    Milliseconds mPeriod{0};
    std::optional<base::Timer> mTimer;
    base::Subscription mChanges;
};

}  // namespace model
