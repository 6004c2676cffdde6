// The observable list of rows that every table and every link between rows is built on.
//
// Notices are synchronous and in the order in which the listeners came. While the collection is suspended,
// changes wait; repeated updates of one row wait as one. Listeners may change rows, this collection and its
// listeners from inside a notice, and may even let the collection go.
#pragma once

#include <memory>
#include <vector>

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
    const std::vector<RowRef>& all() const override { return mRows; }
    bool contains(const Row* row) const { return getRowIndex(row) >= 0; }

    void addListener(IRowsCollectionListener* listener) override;
    void removeListener(IRowsCollectionListener* listener) override;

    void add(RowRef row) { addAt(std::move(row), length()); }
    void addAt(RowRef row, std::size_t index);  // an index beyond the end appends
    void update(const RowRef& row);             // announces that the row's fields changed
    void remove(const RowRef& row);
    void clear();
    // Announces something about any row, also about one that isn't here.
    void raiseEvent(RowsEvent event);

    void suspendUpdates() { ++mSuspensions; }
    void resumeUpdates();  // the outermost one delivers what waits
    bool updatesSuspended() const { return mSuspensions > 0; }

    // Forgets all rows without a notice: for the end of their table.
    void abandon();

private:
    struct Listeners;

    bool hasListeners() const;
    void notify(RowsEvent::Type type, const RowRef& row);
    void forgetPending();

    std::vector<RowRef> mRows;
    std::vector<RowsEvent> mPending;
    std::size_t mDelivered = 0;             // so many at the front of the queue are gone already
    std::shared_ptr<Listeners> mListeners;  // made by the first one; a running notice keeps it
    int mSuspensions = 0;
};

}  // namespace model
