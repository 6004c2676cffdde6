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
    return std::ranges::find(names(), instrument) != names().end();
}

void ChartInstrumentsSubscription::addListener(chart::IInstrumentsSubscriptionListener* listener) {
    if (!std::ranges::count(mListeners, listener)) mListeners.push_back(listener);
}

void ChartInstrumentsSubscription::removeListener(chart::IInstrumentsSubscriptionListener* listener) {
    std::erase(mListeners, listener);
}

void ChartInstrumentsSubscription::onRowUpdate(const model::RowRef& offer) {
    if (!mNames || offer->getBoolean("subscribed") == isSubscribed(offer->getString("currency"))) return;
    mNames.reset();
    for (auto* listener : std::vector(mListeners.rbegin(), mListeners.rend()))
        if (std::ranges::count(mListeners, listener)) listener->onSubscriptionChange(*this);
}

const std::vector<std::string>& ChartInstrumentsSubscription::names() const {
    if (mNames) return *mNames;
    mNames.emplace();
    if (!mOffers) return *mNames;
    for (const auto& offer : mOffers->rows().all())
        if (offer->getBoolean("subscribed")) mNames->push_back(offer->getString("currency"));
    return *mNames;
}

}  // namespace mobile
