// The candles of any instrument and period, as far back as anybody asks. They look back on the path that the market
// has come, so the last one always ends where the market stands.
#pragma once

#include <optional>
#include <vector>

#include "broker/Market.h"

namespace broker {

struct Period {
    enum class Unit { tick, minute, hour, day, week, month };
    Unit unit = Unit::minute;
    int count = 1;
};

struct Candle {
    base::Instant time{};                           // when it began
    double open = 0, high = 0, low = 0, close = 0;  // bids; the asks lie `spread` above them
    double spread = 0;
    int volume = 0;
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

// When the candle began that this moment belongs to, and when the one before it did. Days begin at 22:00 UTC, weeks
// on Friday at that time.
base::Instant beginOfPeriod(base::Instant time, Period period);

}  // namespace broker
