#include "prices/transport/QuoteSubscribers.h"

#include <algorithm>

namespace prices {

void QuoteSubscribers::add(std::string_view instrument, IQuoteListener& listener) {
    mEntries.push_back({++mLastNumber, std::string(instrument), &listener});
}

void QuoteSubscribers::remove(std::string_view instrument, IQuoteListener& listener) {
    const auto found = std::ranges::find_if(mEntries, [&](const Entry& entry) {
        return entry.instrument == instrument && entry.listener == &listener;
    });
    if (found != mEntries.end()) mEntries.erase(found);
}

int QuoteSubscribers::count(std::string_view instrument) const {
    return static_cast<int>(std::ranges::count(mEntries, instrument, &Entry::instrument));
}

void QuoteSubscribers::deliver(std::string_view instrument, base::CivilTime utc, double bid, double ask,
                               double volume) const {
    const auto watch = mLifetime.watch();
    const auto lastNumber = mLastNumber;
    for (long long done = 0; !watch.expired();) {
        const auto next = std::ranges::upper_bound(mEntries, done, {}, &Entry::number);
        if (next == mEntries.end() || next->number > lastNumber) return;
        done = next->number;
        if (next->instrument == instrument) next->listener->quote(instrument, utc, bid, ask, volume);
    }
}

}  // namespace prices
