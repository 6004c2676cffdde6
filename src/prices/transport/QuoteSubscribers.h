// The subscriptions of a quote source, and the delivery of a quote to them.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "base/Lifetime.h"
#include "prices/transport/IQuoteListener.h"

namespace prices {

class QuoteSubscribers {
public:
    void add(std::string_view instrument, IQuoteListener& listener);
    void remove(std::string_view instrument, IQuoteListener& listener);  // the first equal subscription
    int count(std::string_view instrument) const;

    // In order of subscribing. A listener may add or remove subscriptions, or destroy this object: a new
    // subscription waits for the next quote, and a removed one is not called any more.
    void deliver(std::string_view instrument, base::CivilTime utc, double bid, double ask, double volume) const;

private:
    struct Entry {
        long long number;  // ascends with the position
        std::string instrument;
        IQuoteListener* listener;
    };

    std::vector<Entry> mEntries;
    long long mLastNumber = 0;
    base::Lifetime mLifetime;
};

}  // namespace prices
