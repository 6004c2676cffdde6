// The record of what the market has quoted for one instrument: a candle for each minute with a quote, and the ticks
// of the last half hour. Each candle opens at the close of the one before.
#pragma once

#include <deque>
#include <span>
#include <vector>

#include "broker/history/Candle.h"

namespace broker {

class Tape {
public:
    // `volume` is that of the running minute. A time before the last one counts as the last one.
    void record(base::Instant time, double bid, double spread, int volume);

    // These two need a record.
    const Candle& firstMinute() const { return mMinutes.front(); }
    const Candle& lastMinute() const { return mMinutes.back(); }

    std::span<const Candle> minutes(base::Instant begin, base::Instant end) const;
    std::vector<Candle> ticksOf(const Candle& minute) const;  // none when they are no longer kept

private:
    struct Tick {
        base::Instant time;
        double bid;
        int volume;
    };

    std::vector<Candle> mMinutes;
    std::deque<Tick> mTicks;  // of whole minutes
};

}  // namespace broker
