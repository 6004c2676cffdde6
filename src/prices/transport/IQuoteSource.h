// A source of live quotes, by instrument name.
#pragma once

#include <string_view>

#include "prices/transport/IQuoteListener.h"

namespace prices {

class IQuoteSource {
public:
    virtual ~IQuoteSource() = default;

    // Each call adds or ends one subscription of the pair. A listener unsubscribes before it is destroyed.
    virtual void subscribe(std::string_view instrument, IQuoteListener& listener) = 0;
    virtual void unsubscribe(std::string_view instrument, IQuoteListener& listener) = 0;
};

}  // namespace prices
