// Rows in order, as readers and listeners see them.
#pragma once

#include <cstddef>
#include <vector>

#include "base/Object.h"
#include "model/rows/IRowsCollectionListener.h"

namespace model {

class IRowsCollection : public base::Object {
public:
    virtual std::size_t length() const = 0;
    virtual RowRef getRow(std::ptrdiff_t index) const = 0;         // none outside the collection
    virtual std::ptrdiff_t getRowIndex(const Row* row) const = 0;  // -1 where it isn't here
    // For walks that change nothing; take a copy where a call inside the walk may add or remove rows.
    virtual const std::vector<RowRef>& all() const = 0;

    // Each listener counts once. It must be removed before it goes.
    virtual void addListener(IRowsCollectionListener* listener) = 0;
    virtual void removeListener(IRowsCollectionListener* listener) = 0;
};

}  // namespace model
