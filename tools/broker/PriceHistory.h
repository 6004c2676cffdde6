// The candles of any instrument and period, back to the year 2000. Longer candles are exactly the sum of shorter
// ones.
//
// Since the broker's start they show what the market has quoted, so the last one ends at the live price. Before
// that they are invented, and weekends are empty.
#pragma once

#include <optional>
#include <vector>

#include "broker/Market.h"
#include "broker/history/Candle.h"

namespace broker {

struct Period {
    enum class Unit { tick, minute, hour, day, week, month };
    Unit unit = Unit::minute;
    int count = 1;  // of minutes or hours; the other units have only 1
};

class PriceHistory {
public:
    PriceHistory(const base::Loop& loop, const Market& market) : mLoop(loop), mMarket(market) {}

    // Those that begin in this time, the oldest first; of too many the newest.
    std::vector<Candle> candles(int offerId, Period period, std::optional<base::Instant> from,
                                std::optional<base::Instant> to, std::size_t most) const;

private:
    const base::Loop& mLoop;
    const Market& mMarket;
};

// When the candle began that this moment belongs to. Weeks begin with Saturday's trading day, on Friday evening.
base::Instant beginOfPeriod(base::Instant time, Period period);

}  // namespace broker
