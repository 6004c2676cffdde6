// The prices of one period, as they travel from a transport into a history.
#pragma once

#include <cmath>

#include "base/CivilTime.h"

namespace prices {

// One side of a bar.
struct Ohlc {
    double open = 0, high = 0, low = 0, close = 0;

    static constexpr Ohlc flat(double price) { return {price, price, price, price}; }
    bool isFinite() const { return std::isfinite(open + high + low + close); }
    friend bool operator==(const Ohlc&, const Ohlc&) = default;
};

// A bar of both sides. For a tick, the four prices of a side are equal.
struct PriceRecord {
    base::CivilTime date;  // UTC
    Ohlc bid, ask;
    double volume = 0;

    friend bool operator==(const PriceRecord&, const PriceRecord&) = default;
};

}  // namespace prices
