// The prices of one instrument over one stretch of time.
#pragma once

#include <algorithm>

#include "base/Instant.h"

namespace broker {

struct Candle {
    base::Instant time{};                           // when it began
    double open = 0, high = 0, low = 0, close = 0;  // bids; the asks lie `spread` above them
    double spread = 0;
    int volume = 0;

    void append(const Candle& later) {
        high = std::max(high, later.high);
        low = std::min(low, later.low);
        close = later.close;
        volume += later.volume;
    }

    friend bool operator==(const Candle&, const Candle&) = default;
};

}  // namespace broker
