// Rows in order, as readers and listeners see them.
#pragma once

#include <cstddef>
#include <vector>

#include "base/Object.h"
#include "base/Subscription.h"
#include "model/rows/IRowsCollectionListener.h"

namespace model {

class IRowsCollection : public base::Object {
public:
    virtual std::size_t length() const = 0;
    virtual RowRef getRow(std::ptrdiff_t index) const = 0;         // null for an index out of range
    virtual std::ptrdiff_t getRowIndex(const Row* row) const = 0;  // -1 if it is not in the collection
    // For loops that change nothing. Take a copy if the loop may add or remove rows.
    virtual const std::vector<RowRef>& all() const = 0;

    // Notifies the listener until the subscription ends.
    [[nodiscard]] virtual base::Subscription subscribe(IRowsCollectionListener& listener) = 0;
    // The same without a handle: the listener must be removed before it is destroyed. Adding it twice has no
    // effect.
    virtual void addListener(IRowsCollectionListener* listener) = 0;
    virtual void removeListener(IRowsCollectionListener* listener) = 0;
};

}  // namespace model
