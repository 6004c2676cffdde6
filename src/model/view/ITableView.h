// The filtered, observable list of one table's rows that a screen binds to.
#pragma once

#include <chrono>
#include <memory>

#include "base/ObservableList.h"
#include "model/enums/TableType.h"
#include "model/rows/IRowsCollection.h"

namespace model {

class ITableView {
public:
    using Milliseconds = std::chrono::milliseconds;

    virtual ~ITableView() = default;

    // A row of the table's kind that sums the rows of the view. A visible total is the last row of a non-empty
    // view; a hidden one reports its changes by an update at position -1 with itself as the only item.
    virtual RowRef totalRow() const = 0;
    virtual void createTotalRow(bool visible) = 0;
    virtual bool hasOldPrices() const = 0;  // behind the total

    // Both null once the view is removed.
    virtual IRowsCollection* source() const = 0;
    virtual std::shared_ptr<base::ObservableList> rows() const = 0;

    virtual void update() = 0;  // applies the filter again
    virtual TableType type() const = 0;

    // Row updates are collected for this period and reported once for each row; 0 reports them at once. Additions
    // and removals are always reported at once.
    virtual Milliseconds updatePeriod() const = 0;
    virtual void setUpdatePeriod(Milliseconds period) = 0;
    virtual void suspendUpdates() = 0;
    virtual void resumeUpdates() = 0;
};

}  // namespace model
