/*
 * Keeps one RegisteredCollection for each loadHistory and passes calls on to the one that holds
 * the given history. Listeners are called from inside these calls and may change the list or
 * destroy the manager, so entries are held by shared pointers, and loops that can reach a listener
 * run over a copy of the list.
 */
#include "prices/collection/CollectionManager.h"

#include <algorithm>
#include <utility>

#include "prices/collection/RegisteredCollection.h"

namespace prices {

CollectionManager::CollectionManager(base::Loop& loop, std::shared_ptr<ITransport> transport,
                                     std::shared_ptr<IQuoteSource> quoteSource)
    : mLoop(loop), mTransport(std::move(transport)), mQuoteSource(std::move(quoteSource)) {}

CollectionManager::~CollectionManager() {
    // A transport may still hold a collection as its listener, so releasing it here would not be
    // enough to silence it.
    for (const auto& collection : mCollections) collection->stop();
}

bool CollectionManager::isLoading() const {
    return std::ranges::any_of(mCollections, &RegisteredCollection::isLoading);
}

HistoryRef CollectionManager::getCollection(int index) const {
    return index >= 0 && index < getLength() ? mCollections[index]->getHistory() : nullptr;
}

HistoryRef CollectionManager::loadHistory(IHistoryListener& listener, InstrumentRef instrument,
                                          const ServerSupportedPeriod& period, PriceType priceType, Date from,
                                          Date to, int minimumCount, int maximumCount) {
    const auto collection = std::make_shared<RegisteredCollection>(
        mLoop, mTransport, mQuoteSource, listener,
        HistoryRequest{std::move(instrument), period, from, to, minimumCount, maximumCount}, priceType);
    // The mode is set before load, which may already add bars. The collection is also listed
    // before load, so that its listener can find or remove the history from the first event.
    collection->setWeekendDataMode(mWeekendDataMode);
    mCollections.push_back(collection);
    collection->load();
    // If the listener has removed the history meanwhile, the local pointer still hands it to the
    // caller.
    return collection->getHistory();
}

bool CollectionManager::isLoadingFailed(const IHistory& history) const {
    const auto collection = find(history);
    return collection && collection->isLoadingFailed();
}

bool CollectionManager::removeHistory(const IHistory& history) {
    const auto collection = find(history);
    if (!collection) return false;
    // Taken off the list before REMOVED is sent, so the listener meets a manager that no longer
    // knows the history.
    std::erase(mCollections, collection);
    collection->beforeRemove();
    return true;
}

void CollectionManager::clear() {
    // One at a time, so that a listener can still remove a later history, and then be destroyed, from its event.
    const auto watch = mLifetime.watch();
    for (const auto& collection : std::vector(mCollections))
        if (!watch.expired()) removeHistory(*collection->getHistory());
}

bool CollectionManager::extentHistory(const IHistory& history, Date from, Date to, int count) {
    const auto collection = find(history);
    if (collection) collection->extendBack(from, to, count);
    return collection != nullptr;
}

void CollectionManager::updateHistory(const IHistory& history) {
    if (const auto collection = find(history); collection && history.isAlive()) collection->update();
}

void CollectionManager::updateAll() {
    // Nothing of the manager is read after the copy is made, so a listener may even destroy it
    // here.
    for (const auto& collection : std::vector(mCollections))
        if (collection->getHistory()->isAlive()) collection->update();
}

void CollectionManager::setWeekendDataMode(WeekendDataMode mode) {
    mWeekendDataMode = mode;
    for (const auto& collection : mCollections) collection->setWeekendDataMode(mode);
}

std::shared_ptr<RegisteredCollection> CollectionManager::find(const IHistory& history) const {
    // Histories are told apart by address, as two of them can have the same instrument and period.
    const auto found = std::ranges::find_if(
        mCollections, [&](const auto& entry) { return entry->getHistory().get() == &history; });
    return found == mCollections.end() ? nullptr : *found;
}

}  // namespace prices
