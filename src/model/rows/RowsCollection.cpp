/*
 * Keeps the rows in order and tells listeners about a change once the list has been altered. A
 * notice either goes straight to `Listeners::call` or, while suspended, joins `mPending`, which
 * the last `resumeUpdates` delivers from the front. Listeners may re-enter or destroy the
 * collection, so their list lives in a shared object that a running notice holds on to, and after
 * a delivery no member is touched until `alive` has been checked.
 */
#include "model/rows/RowsCollection.h"

#include <algorithm>
#include <utility>

namespace model {

// A notice walks by index over the listeners that were there when it began. One that leaves meanwhile becomes
// an empty place, and the places are closed when the outermost notice has ended.
struct RowsCollection::Listeners {
    struct Entry {
        IRowsCollectionListener* listener = nullptr;
        // Tells apart several registrations of one listener, so that a subscription ends its own
        // entry.
        const Link* link = nullptr;  // none for `addListener`
        bool operator==(const Entry&) const = default;
    };
    std::vector<Entry> list;
    std::size_t count = 0;  // without the empty places
    int notices = 0;
    bool alive = true;

    // The row is passed by value: the caller's reference may be erased during the notification.
    void call(RowsEvent::Type type, RowRef row) {
        ++notices;
        // Indexes stay valid when a listener adds another one and the vector reallocates.
        auto end = list.size();
        for (std::size_t i = 0; i < end; ++i) {
            auto* listener = list[i].listener;
            if (!listener) continue;
            if (type == RowsEvent::ADD)
                listener->onRowAdded(row);
            else if (type == RowsEvent::UPDATE)
                listener->onRowUpdate(row);
            else
                listener->onRowRemoved(row);
        }
        if (--notices == 0 && count != list.size()) std::erase(list, Entry{});
    }

    void add(const Entry& entry) {
        list.push_back(entry);
        ++count;
    }

    void remove(const Entry& entry) {
        auto found = std::ranges::find(list, entry);
        if (found == list.end()) return;
        --count;
        // Erasing would shift entries under the running index: if B of A, B, C left during its own
        // call at index 1, C would move to 1 and be skipped when the loop goes on to 2.
        if (notices > 0)
            *found = {};
        else
            list.erase(found);
    }
};

class RowsCollection::Link final : public base::Subscription::Link {
public:
    Link(std::weak_ptr<Listeners> listeners, IRowsCollectionListener& listener)
        : mListeners(std::move(listeners)), mListener(&listener) {}
    void end() noexcept override {
        if (auto listeners = mListeners.lock()) listeners->remove({mListener, this});
    }

private:
    const std::weak_ptr<Listeners> mListeners;
    IRowsCollectionListener* const mListener;
};

RowsCollection::~RowsCollection() {
    forgetPending();
    // `resumeUpdates` may still be on the stack and reads this before it touches a member.
    if (mListeners) mListeners->alive = false;
}

RowRef RowsCollection::getRow(std::ptrdiff_t index) const {
    return index >= 0 && static_cast<std::size_t>(index) < mRows.size() ? mRows.at(static_cast<std::size_t>(index))
                                                                        : nullptr;
}

std::ptrdiff_t RowsCollection::getRowIndex(const Row* row) const { return mRows.indexOf(row); }

RowsCollection::Listeners& RowsCollection::listeners() {
    if (!mListeners) mListeners = std::make_shared<Listeners>();
    return *mListeners;
}

base::Subscription RowsCollection::subscribe(IRowsCollectionListener& listener) {
    auto& all = listeners();
    auto link = std::make_shared<Link>(mListeners, listener);
    all.add({&listener, link.get()});
    return base::Subscription(std::move(link));
}

void RowsCollection::addListener(IRowsCollectionListener* listener) {
    auto& all = listeners();
    if (std::ranges::find(all.list, Listeners::Entry{listener, nullptr}) == all.list.end())
        all.add({listener, nullptr});
}

void RowsCollection::removeListener(IRowsCollectionListener* listener) {
    if (mListeners) mListeners->remove({listener, nullptr});
}

bool RowsCollection::hasListeners() const { return mListeners && mListeners->count > 0; }

void RowsCollection::addAt(RowRef row, std::size_t index) {
    auto& rows = mRows.all();
    rows.insert(rows.begin() + static_cast<std::ptrdiff_t>(std::min(index, rows.size())), row);
    notify(RowsEvent::ADD, row);
}

void RowsCollection::update(const RowRef& row) {
    if (updatesSuspended()) {
        // Without listeners no event is queued whose delivery would clear the mark, so a mark set
        // here would stay and block later updates.
        if (row->isMarkedForUpdate() || !hasListeners()) return;
        row->setMarkedForUpdate(true);
        mPending.push_back({RowsEvent::UPDATE, row});
    } else if (hasListeners()) {
        std::shared_ptr(mListeners)->call(RowsEvent::UPDATE, row);
    }
}

void RowsCollection::remove(const RowRef& row) {
    const auto index = getRowIndex(row.get());
    if (index < 0) return;
    const RowRef kept = mRows.take(static_cast<std::size_t>(index));  // the argument may refer to this element
    notify(RowsEvent::REMOVE, kept);
}

void RowsCollection::clear() {
    // Queuing the removals keeps listeners from running inside the loop: if one destroyed the
    // collection there, the next `notify` would have no object to work on. The delivery in
    // `resumeUpdates` checks for that.
    suspendUpdates();
    for (auto& row : std::exchange(mRows.all(), {})) notify(RowsEvent::REMOVE, row);
    resumeUpdates();
}

void RowsCollection::raiseEvent(RowsEvent event) {
    // Unlike `update`, this doesn't merge: two updates of one row that are raised while suspended
    // are queued twice.
    if (event.type == RowsEvent::UPDATE && !updatesSuspended() && hasListeners())
        event.row->setMarkedForUpdate(false);
    notify(event.type, event.row);
}

void RowsCollection::notify(RowsEvent::Type type, const RowRef& row) {
    if (!hasListeners()) return;
    if (updatesSuspended())
        mPending.push_back({type, row});
    else
        std::shared_ptr(mListeners)->call(type, row);
}

void RowsCollection::resumeUpdates() {
    // A surplus resume is ignored, and after two suspensions the first resume only lowers the
    // count to 1.
    if (mSuspensions == 0 || --mSuspensions > 0 || mPending.empty()) return;
    auto listeners = mListeners;
    // Each event leaves the queue before it is delivered: a listener may suspend and resume again, and what it
    // then delivers itself, or leaves suspended, must not be delivered here.
    while (listeners->alive && mSuspensions == 0 && !mPending.empty()) {
        // With two events `mDelivered` becomes 1, then 2, which equals the size, so the queue is
        // already reset when the second is delivered.
        RowsEvent event = std::move(mPending[mDelivered++]);
        if (mDelivered == mPending.size()) {
            mPending.clear();
            mDelivered = 0;
        }
        // Unmarked before the call, so that an update which a listener makes after suspending
        // again is queued anew.
        if (event.type == RowsEvent::UPDATE) event.row->setMarkedForUpdate(false);
        listeners->call(event.type, event.row);
    }
}

void RowsCollection::abandon() {
    mRows.all().clear();
    forgetPending();
}

void RowsCollection::forgetPending() {
    // Delivered events were moved from and their `row` is null, so the walk must start after them.
    for (auto event = mPending.begin() + static_cast<std::ptrdiff_t>(mDelivered); event != mPending.end();
         ++event) {
        if (event->type == RowsEvent::UPDATE) event->row->setMarkedForUpdate(false);
    }
    mPending.clear();
    mDelivered = 0;
}

}  // namespace model
