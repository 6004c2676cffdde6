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

    // A row of the table's kind that sums the rows of the view. A visible one is the last of them while there are
    // any; a hidden one tells of its changes by an update at position -1 whose only item it is.
    virtual RowRef totalRow() const = 0;
    virtual void createTotalRow(bool visible) = 0;

    // Both null once the view is removed.
    virtual IRowsCollection* source() const = 0;
    virtual std::shared_ptr<base::ObservableList> rows() const = 0;

    virtual void update() = 0;  // filters anew
    virtual TableType type() const = 0;

    // Updates of rows are collected for so long and told once for each row; 0 tells them at once. Rows come and go
    // at once in any case.
    virtual Milliseconds updatePeriod() const = 0;
    virtual void setUpdatePeriod(Milliseconds period) = 0;
    virtual void suspendUpdates() = 0;
    virtual void resumeUpdates() = 0;
};

}  // namespace model
