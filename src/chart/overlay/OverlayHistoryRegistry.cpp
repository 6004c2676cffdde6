/*
 * Stands between the overlays and the `CollectionManager`: it registers itself as the listener and
 * passes events on to those who requested the instrument. A period must be set before the first
 * request. The entry takes its history from the CREATED event, and the last release removes both.
 */
#include "chart/overlay/OverlayHistoryRegistry.h"

#include <algorithm>
#include <utility>

#include "prices/collection/CollectionManager.h"

namespace chart {

void OverlayHistoryRegistry::setPeriod(const prices::ServerSupportedPeriod& period) {
    if (mPeriod == period) return;
    clear();
    mPeriod = period;
}

void OverlayHistoryRegistry::clear() {
    // The map is emptied first, so an event that arrives during the removal finds no entry and
    // reaches no listener.
    for (const auto& [name, entry] : std::exchange(mEntries, {})) {
        if (entry.history) mManager->removeHistory(*entry.history);
    }
}

prices::HistoryRef OverlayHistoryRegistry::requestHistory(prices::IHistoryListener& listener,
                                                          const prices::InstrumentRef& instrument,
                                                          prices::PriceType priceType) {
    auto& entry = mEntries[instrument->getName()];
    // Added before loading, so events raised inside `loadHistory` already reach this listener.
    entry.listeners.push_back(&listener);
    return entry.history ? entry.history : mManager->loadHistory(*this, instrument, mPeriod.value(), priceType);
}

void OverlayHistoryRegistry::releaseHistory(const prices::IHistory& history, prices::IHistoryListener& listener) {
    const auto entry = mEntries.find(history.getInstrument()->getName());
    if (entry == mEntries.end() || entry->second.history.get() != &history) return;
    auto& listeners = entry->second.listeners;
    if (const auto found = std::ranges::find(listeners, &listener); found != listeners.end())
        listeners.erase(found);
    // The entry leaves the map before the manager is called, while the extracted node keeps the
    // history alive until the call returns.
    if (listeners.empty()) mManager->removeHistory(*mEntries.extract(entry).mapped().history);
}

void OverlayHistoryRegistry::update() {
    // Iterates over a copy, because listeners may request or release histories during an update.
    for (const auto& [name, entry] : std::map(mEntries)) mManager->updateHistory(*entry.history);
}

void OverlayHistoryRegistry::onStatusChanged(prices::HistoryEvent event, const prices::HistoryRef& history,
                                             std::string_view message) {
    const auto entry = mEntries.find(history->getInstrument()->getName());
    if (entry == mEntries.end()) return;
    // Stored before the listeners run, so a request made from a callback gets this history.
    if (event == prices::HistoryEvent::CREATED) entry->second.history = history;
    for (auto* listener : std::vector(entry->second.listeners)) listener->onStatusChanged(event, history, message);
}

}  // namespace chart
