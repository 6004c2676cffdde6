/*
 * Answers from a cached set of names that is filled from the offers table on demand. A row whose
 * subscribed flag disagrees with the set empties it and notifies the listeners, whose next query
 * rebuilds it.
 */
#include "mobile/chart/adapters/ChartInstrumentsSubscription.h"

#include <algorithm>

#include "model/tables/Table.h"

namespace mobile {

ChartInstrumentsSubscription::ChartInstrumentsSubscription(model::Table* offers)
    : mOffers(offers ? offers->shared_from_this() : nullptr) {}

void ChartInstrumentsSubscription::initialize() {
    mNames.reset();
    if (mOffers) mOffersChange = mOffers->rows().subscribe(*this);
}

bool ChartInstrumentsSubscription::isSubscribed(std::string_view instrument) const {
    return names().contains(std::string(instrument));
}

std::vector<std::string> ChartInstrumentsSubscription::getSubscribedList() const {
    std::vector<std::string> list;
    // The set must exist even without a table, because names() dereferences it straight after this
    // call.
    mNames.emplace();
    if (!mOffers) return list;
    for (const auto& offer : mOffers->rows().all())
        if (offer->getBoolean("subscribed")) list.push_back(offer->getString("currency"));
    mNames->insert(list.begin(), list.end());
    return list;
}

void ChartInstrumentsSubscription::addListener(chart::IInstrumentsSubscriptionListener* listener) {
    if (!std::ranges::count(mListeners, listener)) mListeners.push_back(listener);
}

void ChartInstrumentsSubscription::removeListener(chart::IInstrumentsSubscriptionListener* listener) {
    std::erase(mListeners, listener);
}

// Without a cached set, nothing has been asked since the last change, so there is no answer to
// correct.
void ChartInstrumentsSubscription::onRowUpdate(const model::RowRef& offer) {
    if (!mNames || offer->getBoolean("subscribed") == isSubscribed(offer->getString("currency"))) return;
    mNames.reset();
    // Iterates over a reversed copy, since a listener may add or remove others; the check skips
    // those removed meanwhile.
    for (auto* listener : std::vector(mListeners.rbegin(), mListeners.rend()))
        if (std::ranges::count(mListeners, listener)) listener->onSubscriptionChange(*this);
}

const std::unordered_set<std::string>& ChartInstrumentsSubscription::names() const {
    if (!mNames) getSubscribedList();
    return *mNames;
}

}  // namespace mobile
