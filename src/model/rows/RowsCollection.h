// The observable list of rows that every table and every link between rows is built on.
//
// Notifications are synchronous, in the order in which the listeners were added. While the collection is suspended
// they are queued, and repeated updates of one row are merged. Inside a notification, listeners may change rows,
// this collection and its listeners, and may even destroy the collection.
#pragma once

#include <memory>
#include <vector>

#include "base/DrainableVector.h"
#include "model/rows/IRowsCollection.h"
#include "model/rows/RowsEvent.h"

namespace model {

class RowsCollection final : public IRowsCollection {
public:
    RowsCollection() = default;
    RowsCollection(const RowsCollection&) = delete;
    RowsCollection& operator=(const RowsCollection&) = delete;
    ~RowsCollection() override;

    std::size_t length() const override { return mRows.size(); }
    bool empty() const { return mRows.empty(); }
    RowRef getRow(std::ptrdiff_t index) const override;
    std::ptrdiff_t getRowIndex(const Row* row) const override;
    const std::vector<RowRef>& all() const override { return mRows.all(); }
    bool contains(const Row* row) const { return getRowIndex(row) >= 0; }

    base::Subscription subscribe(IRowsCollectionListener& listener) override;
    void addListener(IRowsCollectionListener* listener) override;
    void removeListener(IRowsCollectionListener* listener) override;

    void add(RowRef row) { addAt(std::move(row), length()); }
    void addAt(RowRef row, std::size_t index);  // an index beyond the end appends
    void update(const RowRef& row);             // announces that the row's fields changed
    void remove(const RowRef& row);
    void clear();
    // Sends a notification about any row, also one that is not in this collection.
    void raiseEvent(RowsEvent event);

    void suspendUpdates() { ++mSuspensions; }
    void resumeUpdates();  // the outermost call delivers the queued notifications
    bool updatesSuspended() const { return mSuspensions > 0; }

    // Removes all rows without notifications; used when their table is closed.
    void abandon();

private:
    struct Listeners;
    class Link;

    Listeners& listeners();
    bool hasListeners() const;
    void notify(RowsEvent::Type type, const RowRef& row);
    void forgetPending();

    base::DrainableVector<Row> mRows;
    std::vector<RowsEvent> mPending;
    std::size_t mDelivered = 0;  // the number of queued events that were delivered already
    // Created with the first listener; a running notification keeps it alive.
    std::shared_ptr<Listeners> mListeners;
    int mSuspensions = 0;
};

}  // namespace model
