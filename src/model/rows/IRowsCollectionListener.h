// A listener for the rows that are added to, changed in and removed from a collection.
#pragma once

#include "model/rows/Row.h"

namespace model {

class IRowsCollectionListener {
public:
    virtual ~IRowsCollectionListener() = default;

    virtual void onRowAdded(const RowRef& row) = 0;
    virtual void onRowUpdate(const RowRef& row) = 0;
    virtual void onRowRemoved(const RowRef& row) = 0;
};

}  // namespace model
