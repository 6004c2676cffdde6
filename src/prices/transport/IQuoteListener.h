// Receives live quotes from a quote source.
#pragma once

#include <string_view>

#include "base/CivilTime.h"

namespace prices {

class IQuoteListener {
public:
    virtual ~IQuoteListener() = default;

    // The volume is that of the running minute so far.
    virtual void quote(std::string_view instrument, base::CivilTime utc, double bid, double ask, double volume) = 0;
};

}  // namespace prices
