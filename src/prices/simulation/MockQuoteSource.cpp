#include "prices/simulation/MockQuoteSource.h"

#include <algorithm>
#include <stdexcept>

#include "prices/simulation/MockQuoteSubscription.h"

namespace prices {

void MockQuoteSource::subscribe(std::string_view instrument, IQuoteListener& listener) {
    const auto* instruments = mTransport->getSupportedInstruments();
    const auto found = instruments ? instruments->find(instrument) : nullptr;
    if (!found) throw std::invalid_argument("Transport does not support the instrument");

    const auto* periods = mTransport->getSupportedPeriods();
    const auto* ticks = periods ? periods->getSupportedPeriod(0) : nullptr;
    if (!ticks || ticks->getUnit() != PeriodUnit::TICK)
        throw std::invalid_argument("The transport does not support tick period");

    mSubscriptions.push_back(
        std::make_shared<MockQuoteSubscription>(mLoop, *mTransport, HistoryRequest{found, *ticks}, listener));
}

void MockQuoteSource::unsubscribe(std::string_view instrument, IQuoteListener& listener) {
    const auto found = std::ranges::find_if(mSubscriptions, [&](const auto& subscription) {
        return subscription->getInstrument() == instrument && &subscription->getListener() == &listener;
    });
    if (found == mSubscriptions.end()) return;
    (*found)->cancel();
    mSubscriptions.erase(found);
}

void MockQuoteSource::cancelAll() {
    for (const auto& subscription : std::exchange(mSubscriptions, {})) subscription->cancel();
}

}  // namespace prices
