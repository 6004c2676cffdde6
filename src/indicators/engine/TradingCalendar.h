// The bounds of candles and of the weekend. All dates are on the server's clock.
#pragma once

#include <chrono>
#include <optional>

#include "base/CivilTime.h"
#include "prices/Period.h"

namespace indicators {

struct Candle {
    base::CivilTime start;
    base::CivilTime end;  // the start of the next one

    std::chrono::milliseconds length() const { return end - start; }
};

// The candle of that size that contains the date.
Candle getcandle(const prices::Period& size, base::CivilTime date);

// The start of the weekend, if the date lies in it. It lasts from the end of Friday's trading day to that of
// Sunday.
std::optional<base::CivilTime> isnontrading(base::CivilTime date);

}  // namespace indicators
